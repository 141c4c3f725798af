import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const REVOKE_USER_SESSION_FOR_ADMIN = '/admin/users/{userId}/sessions/{sessionId}';

export const RevokeUserSessionForAdminRoute = registerRoute({
  method: 'delete',
  path: REVOKE_USER_SESSION_FOR_ADMIN,
  description: 'Sign a user out of one device',
  request: { params: z.object({ userId: z.string(), sessionId: z.string() }) },
  responses: { 200: { description: 'The session is signed out.' } },
  tags: ['admin'],
});

export const revokeUserSessionForAdmin = async (userId: string, sessionId: string) =>
  apiClient.delete<void>(urlBuilder(REVOKE_USER_SESSION_FOR_ADMIN, { userId, sessionId }));
