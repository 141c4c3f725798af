import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { type IRevokeUserSessionsVo, revokeUserSessionsVoSchema } from './user-session';

export const REVOKE_OTHER_USER_SESSIONS = '/auth/sessions/revoke-others';

export const RevokeOtherUserSessionsRoute = registerRoute({
  method: 'post',
  path: REVOKE_OTHER_USER_SESSIONS,
  description: 'Sign the current user out of every device except this one',
  responses: { 200: jsonResponse('The other sessions are signed out.', revokeUserSessionsVoSchema) },
  tags: ['auth'],
});

export const revokeOtherUserSessions = async () => apiClient.post<IRevokeUserSessionsVo>(REVOKE_OTHER_USER_SESSIONS);
