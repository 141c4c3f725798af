import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const REVOKE_USER_SESSION = '/auth/sessions/{sessionId}';

export const RevokeUserSessionRoute = registerRoute({
  method: 'delete',
  path: REVOKE_USER_SESSION,
  description: 'Sign the current user out of one device',
  request: { params: z.object({ sessionId: z.string() }) },
  responses: { 200: { description: 'The session is signed out.' } },
  tags: ['auth'],
});

export const revokeUserSession = async (sessionId: string) =>
  apiClient.delete<void>(urlBuilder(REVOKE_USER_SESSION, { sessionId }));
