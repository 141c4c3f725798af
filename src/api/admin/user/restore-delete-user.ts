import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RESTORE_DELETE_USER = '/admin/user/{userId}/restore-delete';

export const RestoreDeleteUserRoute = registerRoute({
  method: 'post',
  path: RESTORE_DELETE_USER,
  description: 'Restore a deleted user',
  request: { params: userParamsSchema },
  responses: { 200: { description: 'Restore a deleted user' } },
  tags: ['admin'],
});

export const restoreDeleteUser = async (userId: string) =>
  apiClient.post<void>(urlBuilder(RESTORE_DELETE_USER, { userId }));
