import { z } from 'zod';

import { adminUserExportResultSchema } from './user-export-result';
import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_USER_FOR_ADMIN = '/admin/user/{userId}';

export const deleteUserForAdminRoSchema = z.object({
  exportData: z
    .string()
    .optional()
    .transform((text) => text === 'true')
    .meta({ type: 'string' }),
});

export const deleteUserForAdminVoSchema = z.object({ export: adminUserExportResultSchema.optional() });
export type IDeleteUserForAdminVo = z.infer<typeof deleteUserForAdminVoSchema>;

export const DeleteUserForAdminRoute = registerRoute({
  method: 'delete',
  path: DELETE_USER_FOR_ADMIN,
  description: 'Delete a user by user ID for admin',
  request: { params: userParamsSchema, query: deleteUserForAdminRoSchema },
  responses: { 200: jsonResponse('Delete a user by user ID for admin', deleteUserForAdminVoSchema) },
  tags: ['admin'],
});

export const deleteUserForAdmin = async (userId: string, { exportData }: { exportData?: boolean } = {}) =>
  apiClient.delete<IDeleteUserForAdminVo>(
    urlBuilder(DELETE_USER_FOR_ADMIN, { userId }),
    exportData ? { params: { exportData: 'true' } } : undefined,
  );
