import { userParamsSchema } from '../admin/user/user-params';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRevokeUserSessionsVo, revokeUserSessionsVoSchema } from './user-session';

export const REVOKE_ALL_USER_SESSIONS_FOR_ADMIN = '/admin/users/{userId}/sessions';

export const RevokeAllUserSessionsForAdminRoute = registerRoute({
  method: 'delete',
  path: REVOKE_ALL_USER_SESSIONS_FOR_ADMIN,
  description: 'Sign a user out of every device',
  request: { params: userParamsSchema },
  responses: { 200: jsonResponse('All sessions are signed out.', revokeUserSessionsVoSchema) },
  tags: ['admin'],
});

export const revokeAllUserSessionsForAdmin = async (userId: string) =>
  apiClient.delete<IRevokeUserSessionsVo>(urlBuilder(REVOKE_ALL_USER_SESSIONS_FOR_ADMIN, { userId }));
