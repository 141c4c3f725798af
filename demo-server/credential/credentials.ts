import { IntegrationSource } from '@/api/composio-integration/integration-source';
import type { IConnectionVo } from '@/api/credential/connection';
import { CreateGrantRoute } from '@/api/credential/create-grant';
import { CreateSecretRoute } from '@/api/credential/create-secret';
import type { ICredentialGrantVo } from '@/api/credential/credential-grant';
import type { ICredentialResourceRef, IGrantTo } from '@/api/credential/credential-resource';
import { CredentialResourceType, CredentialType } from '@/api/credential/credential-type';
import { GetMyCredentialsRoute } from '@/api/credential/get-my-credentials';
import { GetResourceCredentialsRoute } from '@/api/credential/get-resource-credentials';
import type { ISecretVo } from '@/api/credential/secret';
import { HttpErrorCode } from '@/core/http-error';
import { getRandomString } from '@/core/random';

import { atStart } from '../at-start';
import { demoId } from '../demo-id';
import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { listAccounts } from '../user-integration/accounts';
import { users } from '../users';
import { bases, nodes } from '../workspace';

/** A secret without its value, which the demo server does not need. */
type StoredSecret = ISecretVo & { userId: string };

type Grant = Omit<ICredentialGrantVo, 'owner'> & { ownerId: string };

const secrets: StoredSecret[] = [];
const grants: Grant[] = [];

const listSecrets = (userId: string) => secrets.filter((secret) => secret.userId === userId);

export const grantsOf = ({ resourceType, resourceId }: ICredentialResourceRef) =>
  grants.filter((grant) => grant.resourceType === resourceType && grant.resourceId === resourceId);

function toGrantVo({ ownerId, ...grant }: Grant, { user }: Session): ICredentialGrantVo {
  const { id, name } = users.find(({ me }) => me.id === ownerId)!.me;
  return { ...grant, owner: { id, name, avatar: null, inSpace: true, isMe: id === user.me.id } };
}

/** What the credential is called, and by whom it is reached. */
function describeCredential(userId: string, credentialId: string): ICredentialGrantVo['credential'] {
  const secret = listSecrets(userId).find(({ id }) => id === credentialId);
  if (secret) return { name: secret.key, key: secret.key, missing: false };
  const account = listAccounts(userId).find(({ id }) => id === credentialId);
  if (!account) throw new Refusal(HttpErrorCode.NOT_FOUND, 'You have no such credential');
  return { name: account.name, provider: account.service, source: account.source, missing: false };
}

interface NewGrant extends IGrantTo {
  ownerId: string;
  credentialType: CredentialType;
  credentialId: string;
}

function addGrant({ alias = 'CREDENTIAL', replace, ...grant }: NewGrant): Grant {
  const holder = grantsOf(grant).find((other) => other.alias === alias);
  if (holder && !replace) throw new Refusal(HttpErrorCode.CONFLICT, `${alias} is taken`);
  if (holder) grants.splice(grants.indexOf(holder), 1);
  const added = {
    ...grant,
    id: `crg${getRandomString(16)}`,
    alias,
    baseId: nodes.find(({ resourceId }) => resourceId === grant.resourceId)?.baseId ?? bases[0].id,
    credential: describeCredential(grant.ownerId, grant.credentialId),
    createdTime: new Date().toISOString(),
  };
  grants.push(added);
  return added;
}

function saveSecret(userId: string, key: string, isRotation: boolean): StoredSecret {
  const known = listSecrets(userId).find((secret) => secret.key === key);
  if (known && !isRotation) throw new Refusal(HttpErrorCode.CONFLICT, `You have a secret named ${key} already`);
  const now = new Date().toISOString();
  if (known) return Object.assign(known, { lastModifiedTime: now });
  const id = `sec${getRandomString(16)}`;
  const added = { id, userId, key, description: null, createdTime: now, lastModifiedTime: null, usages: [] };
  secrets.push(added);
  return added;
}

export const credentialAnswers = [
  answer(GetMyCredentialsRoute, ({ session }) => ({
    secrets: listSecrets(session.user.me.id),
    connections: listAccounts(session.user.me.id).map(
      ({ id, service, source, name, connectedTime }) =>
        ({ id, provider: service, source, name, connectedTime, lastUsedTime: null, usages: [] }) as IConnectionVo,
    ),
  })),

  answer(GetResourceCredentialsRoute, ({ params, session }) => ({
    grants: grantsOf(params).map((grant) => toGrantVo(grant, session)),
    slots: [],
  })),

  answer(CreateGrantRoute, ({ body, session }) =>
    toGrantVo(addGrant({ ...body, ownerId: session.user.me.id }), session),
  ),

  answer(CreateSecretRoute, ({ body: { key, onConflict, grantTo }, session }) => {
    const ownerId = session.user.me.id;
    const secret = saveSecret(ownerId, key, onConflict === 'rotate');
    const credential = { ownerId, credentialType: CredentialType.Secret, credentialId: secret.id };
    return { secret, grant: grantTo && toGrantVo(addGrant({ ...grantTo, ...credential }), session) };
  }),
];

// A colleague has lent the welcome mail and a routine accounts of their own.
const [, jonas] = users;
const lend = (
  number: number,
  provider: string,
  source: IntegrationSource,
  to: Pick<Grant, 'alias' | 'resourceType' | 'resourceId'>,
): Grant => ({
  ...to,
  id: demoId('crg', number),
  credentialType: CredentialType.Connection,
  credentialId: demoId('uin', number),
  baseId: bases[0].id,
  ownerId: jonas.me.id,
  credential: { name: jonas.me.email, provider, source, missing: false },
  createdTime: bases[0].createdTime,
});
const { Automation, Routine } = CredentialResourceType;
const LENT = [
  lend(1, 'slack', IntegrationSource.Native, {
    alias: 'TEAM_CHAT',
    resourceType: Automation,
    resourceId: demoId('wfl', 1),
  }),
  lend(2, 'github', IntegrationSource.Composio, {
    alias: 'GITHUB',
    resourceType: Routine,
    resourceId: demoId('rtn', 3),
  }),
];

atStart(() => {
  secrets.splice(0);
  grants.splice(0, grants.length, ...LENT);
});
