import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const PERMANENT_DELETE_USER = '/admin/user/{userId}/permanent-delete';

export const PermanentDeleteUserRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_USER,
  description: 'Permanent delete a user by user ID for admin',
  request: { params: userParamsSchema },
  responses: { 200: { description: 'Permanent delete a user by user ID for admin' } },
  tags: ['admin'],
});

export const permanentDeleteUser = async (userId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_USER, { userId }));
