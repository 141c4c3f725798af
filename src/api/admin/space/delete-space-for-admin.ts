import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const DELETE_SPACE_FOR_ADMIN = '/admin/space/{spaceId}';

export const DeleteSpaceForAdminRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE_FOR_ADMIN,
  description: 'Delete a space by space ID for admin',
  request: { params: spaceParamsSchema },
  responses: { 200: { description: 'Delete a space by space ID for admin' } },
  tags: ['admin'],
});

export const deleteSpaceForAdmin = async (spaceId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_SPACE_FOR_ADMIN, { spaceId }));
