import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const UPDATE_AUTHORITY_MATRIX_ROLE_STATUS =
  '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}/status';

export const updateAuthorityMatrixRoleStatusRoSchema = z.object({ enabled: z.boolean() });
export type IUpdateAuthorityMatrixRoleStatusRo = z.infer<typeof updateAuthorityMatrixRoleStatusRoSchema>;

export const updateAuthorityMatrixRoleStatusVoSchema = z.object({
  id: z.string(),
  authorityMatrixId: z.string(),
  enabledTime: z.string().optional(),
});
export type IUpdateAuthorityMatrixRoleStatusVo = z.infer<typeof updateAuthorityMatrixRoleStatusVoSchema>;

export const updateAuthorityMatrixRoleStatusRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_ROLE_STATUS,
  title: 'Patch project authority matrix role status',
  description: 'Update authority matrix role status',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(updateAuthorityMatrixRoleStatusRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixRoleStatusVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixRoleStatus = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IUpdateAuthorityMatrixRoleStatusRo,
) =>
  apiClient.patch<IUpdateAuthorityMatrixRoleStatusVo>(
    urlBuilder(UPDATE_AUTHORITY_MATRIX_ROLE_STATUS, { baseId, authorityMatrixRoleId }),
    body,
  );
