import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const UPDATE_AUTHORITY_MATRIX_ROLE_NAME = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}/name';

export const updateAuthorityMatrixRoleNameRoSchema = z.object({ name: z.string() });
export type IUpdateAuthorityMatrixRoleNameRo = z.infer<typeof updateAuthorityMatrixRoleNameRoSchema>;

export const updateAuthorityMatrixRoleNameVoSchema = z.object({ id: z.string(), name: z.string().min(1) });
export type IUpdateAuthorityMatrixRoleNameVo = z.infer<typeof updateAuthorityMatrixRoleNameVoSchema>;

export const updateAuthorityMatrixRoleNameRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_ROLE_NAME,
  title: 'Patch project authority matrix role name',
  description: 'Update authority matrix role name',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(updateAuthorityMatrixRoleNameRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixRoleNameVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixRoleName = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IUpdateAuthorityMatrixRoleNameRo,
) =>
  apiClient.patch<IUpdateAuthorityMatrixRoleNameVo>(
    urlBuilder(UPDATE_AUTHORITY_MATRIX_ROLE_NAME, { baseId, authorityMatrixRoleId }),
    body,
  );
