/*
 * Keeps how far each user has come with onboarding, and answers requests to read, start and update
 * it. A state is stored only when a user starts or reports progress; before that it is worked out
 * anew on each call. Then everybody but the new login counts as done, and that one is pending as
 * long as no base is within reach.
 */
import { GetUserOnboardingStateRoute, type IUserOnboardingMeta } from '@/api/user-onboarding/get-user-onboarding-state';
import { StartUserOnboardingRoute } from '@/api/user-onboarding/start-user-onboarding';
import { UpdateUserOnboardingProgressRoute } from '@/api/user-onboarding/update-user-onboarding-progress';

import { atStart } from '../at-start';
import { listReachableBases } from '../base/base-item';
import { roleOf } from '../rights';
import { answer } from '../router';
import { NEW_LOGIN } from '../users';
import { addBase, spaces } from '../workspace';

/** By the id of the user, as far as it has changed. */
const states = new Map<string, IUserOnboardingMeta>();
atStart(() => states.clear());

/** Whoever was invited has something to begin with. */
const stateOf = ({ id, email }: { id: string; email: string }): IUserOnboardingMeta =>
  states.get(id) ?? {
    status: email !== NEW_LOGIN.email ? 'done' : listReachableBases(id).length ? 'ineligible' : 'pending',
  };

export const onboardingAnswers = [
  answer(GetUserOnboardingStateRoute, ({ session }) => ({ onboarding: stateOf(session.user.me), profile: {} })),

  answer(StartUserOnboardingRoute, ({ session }) => {
    const { me } = session.user;
    const state = stateOf(me);
    // The user must own at least one space; the first one found gets the project.
    const space = spaces.find(({ roles }) => roleOf(roles, me.id) === 'owner')!;
    // The base of an earlier start is used again, so starting twice creates only one project.
    const baseId = state.baseId ?? addBase({ name: 'New project', spaceId: space.id, createdBy: me.id }).id;
    // An onboarding that is over does not begin again.
    const status = state.status === 'pending' ? 'in_progress' : state.status;
    states.set(me.id, { ...state, status, baseId });
    return { baseId };
  }),

  answer(UpdateUserOnboardingProgressRoute, ({ body, session }) => {
    const { me } = session.user;
    // Only the keys in the body change; others, such as baseId, stay as they were.
    const onboarding = { ...stateOf(me), ...body };
    states.set(me.id, onboarding);
    return { onboarding };
  }),
];
