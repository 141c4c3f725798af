/*
 * Answers a user's requests about their own devices: it lists the sessions with the calling one
 * first, ends one or all of the others, and pages through the sign-in log. Each handler takes the
 * user id from the caller's session, so an id in the request can't reach another user's entries.
 * The log is compared with the live sessions at the time of the call to tell which entries are
 * still active.
 */
import { GetLoginLogListRoute } from '@/api/session/get-login-log-list';
import { GetUserSessionListRoute } from '@/api/session/get-user-session-list';
import { RevokeOtherUserSessionsRoute } from '@/api/session/revoke-other-user-sessions';
import { RevokeUserSessionRoute } from '@/api/session/revoke-user-session';
import { HttpErrorCode } from '@/core/http-error';

import { answer, Refusal } from '../router';
import { listSessions, listSignIns, revokeSessions } from '../sessions';

export const deviceAnswers = [
  answer(GetUserSessionListRoute, ({ session: { id: currentId, user } }) =>
    listSessions(user.me.id)
      .map(({ user: _, ...session }) => ({ ...session, current: session.id === currentId }))
      .sort(
        (one, other) =>
          Number(other.current) - Number(one.current) ||
          (other.lastActiveTime ?? '').localeCompare(one.lastActiveTime ?? ''),
      ),
  ),

  answer(RevokeUserSessionRoute, ({ params: { sessionId }, session: { user } }) => {
    // A count of 0 also covers an id that belongs to another user.
    if (revokeSessions(user.me.id, ({ id }) => id === sessionId)) return;
    throw new Refusal(HttpErrorCode.NOT_FOUND, 'This device is signed out already');
  }),

  answer(RevokeOtherUserSessionsRoute, ({ session: { id: currentId, user } }) => ({
    revokedCount: revokeSessions(user.me.id, ({ id }) => id !== currentId),
  })),

  answer(GetLoginLogListRoute, ({ query: { cursor = '0', take }, session: { user } }) => {
    const signIns = listSignIns(user.me.id);
    const sessions = listSessions(user.me.id);
    // The cursor is an offset as text: cursor '20' with take 10 reads entries 20 to 29 and gives
    // '30', or null if the log has no more than 30.
    const end = Number(cursor) + take;
    return {
      items: signIns
        .slice(Number(cursor), end)
        .map(({ userId: _, ...signIn }) => ({ ...signIn, active: sessions.some(({ id }) => id === signIn.sessionId) })),
      nextCursor: end < signIns.length ? String(end) : null,
    };
  }),
];
