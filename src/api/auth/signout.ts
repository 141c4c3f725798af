import { apiClient } from '../api-client';
import { registerRoute } from '../route';

export const SING_OUT = '/auth/signout';

export const SignoutRoute = registerRoute({
  method: 'post',
  path: SING_OUT,
  description: 'Sign out',
  responses: { 201: { description: 'Sign out successfully' } },
  tags: ['auth'],
});

export const signout = async () => apiClient.post<void>(SING_OUT);
