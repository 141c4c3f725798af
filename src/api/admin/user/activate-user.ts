import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const ACTIVATE_USER = '/admin/users/{userId}/activate';

export const ActivateUserRoute = registerRoute({
  method: 'patch',
  path: ACTIVATE_USER,
  description: 'Reactivate a deactivated user',
  request: { params: userParamsSchema },
  responses: { 200: { description: 'Reactivate a deactivated user' } },
  tags: ['admin'],
});

export const activateUser = async (userId: string) => apiClient.patch<void>(urlBuilder(ACTIVATE_USER, { userId }));
