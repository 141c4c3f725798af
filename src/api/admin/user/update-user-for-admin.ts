import { z } from 'zod';

import { adminUserExportResultSchema } from './user-export-result';
import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { USER_NAME_MAX_LENGTH } from '../../user/update-user-name';

export const UPDATE_USER_FOR_ADMIN = '/admin/user/{userId}';

export const updateUserForAdminRoSchema = z.object({
  name: z.string().min(1).max(USER_NAME_MAX_LENGTH).optional(),
  isActivated: z.boolean().optional(),
  exportData: z.boolean().optional(),
});
export type IUpdateUserForAdminRo = z.input<typeof updateUserForAdminRoSchema>;

export const updateUserForAdminVoSchema = z.object({ export: adminUserExportResultSchema.optional() });
export type IUpdateUserForAdminVo = z.infer<typeof updateUserForAdminVoSchema>;

export const UpdateUserForAdminRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_FOR_ADMIN,
  description: 'Update a user info',
  request: { params: userParamsSchema, body: jsonBody(updateUserForAdminRoSchema) },
  responses: { 200: jsonResponse('Update a user info', updateUserForAdminVoSchema) },
  tags: ['admin'],
});

export const updateUserForAdmin = async (userId: string, body: IUpdateUserForAdminRo) =>
  apiClient.patch<IUpdateUserForAdminVo>(urlBuilder(UPDATE_USER_FOR_ADMIN, { userId }), body);
