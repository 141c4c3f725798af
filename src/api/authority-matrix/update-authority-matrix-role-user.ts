import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleDepartmentSchema, authorityMatrixRoleUserSchema } from './authority-matrix';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const UPDATE_AUTHORITY_MATRIX_ROLE_USER = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}/user';

export const updateAuthorityMatrixRoleUserRoSchema = z.object({
  userIds: z.array(z.string()).optional(),
  departmentIds: z.array(z.string()).optional(),
});
export type IUpdateAuthorityMatrixRoleUserRo = z.infer<typeof updateAuthorityMatrixRoleUserRoSchema>;

export const updateAuthorityMatrixRoleUserVoSchema = z.object({
  id: z.string(),
  authorityMatrixId: z.string(),
  users: z.array(authorityMatrixRoleUserSchema),
  departments: z.array(authorityMatrixRoleDepartmentSchema),
});
export type IUpdateAuthorityMatrixRoleUserVo = z.infer<typeof updateAuthorityMatrixRoleUserVoSchema>;

export const updateAuthorityMatrixRoleUserRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_ROLE_USER,
  title: 'Patch project authority matrix role user',
  description: 'Update authority matrix role user',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(updateAuthorityMatrixRoleUserRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixRoleUserVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixRoleUser = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IUpdateAuthorityMatrixRoleUserRo,
) =>
  apiClient.patch<IUpdateAuthorityMatrixRoleUserVo>(
    urlBuilder(UPDATE_AUTHORITY_MATRIX_ROLE_USER, { baseId, authorityMatrixRoleId }),
    body,
  );
