import { DeleteEnvRoute } from '@/api/env-variable/delete-env';
import type { IEnvVariableVo } from '@/api/env-variable/env-variable';
import { ListEnvRoute } from '@/api/env-variable/list-env';
import { UpsertEnvRoute } from '@/api/env-variable/upsert-env';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { answer } from '../router';

/** The variables without their values, which the demo server does not need. */
const variables: IEnvVariableVo[] = [];
atStart(() => void variables.splice(0));

export const envVariableAnswers = [
  answer(ListEnvRoute, ({ query: { scope, scopeId }, session }) =>
    variables.filter((one) => one.scope === scope && one.scopeId === (scopeId ?? session.user.me.id)),
  ),

  answer(UpsertEnvRoute, ({ body: { scope, scopeId, key, description }, session }) => {
    const { id: userId } = session.user.me;
    const owner = { scope, scopeId: scopeId ?? userId };
    const time = new Date().toISOString();
    const known = variables.find(
      (one) => one.scope === owner.scope && one.scopeId === owner.scopeId && one.key === key,
    );
    if (known) return Object.assign(known, { description, lastModifiedBy: userId, lastModifiedTime: time });
    const added = { id: `env${getRandomString(16)}`, ...owner, key, description, createdBy: userId, createdTime: time };
    variables.push(added);
    return added;
  }),

  answer(DeleteEnvRoute, ({ params, session }) => {
    const place = variables.findIndex(({ id, createdBy }) => id === params.id && createdBy === session.user.me.id);
    if (place >= 0) variables.splice(place, 1);
  }),
];
