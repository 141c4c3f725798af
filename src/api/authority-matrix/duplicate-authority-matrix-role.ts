import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const DUPLICATE_AUTHORITY_MATRIX_ROLE = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}/duplicate';

export const duplicateAuthorityMatrixRoleRoSchema = z.object({
  includeUsers: z.boolean().optional(),
  includeDepartments: z.boolean().optional(),
});
export type IDuplicateAuthorityMatrixRoleRo = z.infer<typeof duplicateAuthorityMatrixRoleRoSchema>;

export const duplicateAuthorityMatrixRoleVoSchema = z.object({ baseId: z.string(), authorityMatrixRoleId: z.string() });
export type IDuplicateAuthorityMatrixRoleVo = z.infer<typeof duplicateAuthorityMatrixRoleVoSchema>;

export const duplicateRoleRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_AUTHORITY_MATRIX_ROLE,
  title: 'Post project authority matrix role duplicate',
  description: 'Duplicate authority matrix role',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(duplicateAuthorityMatrixRoleRoSchema) },
  responses: { 201: jsonResponse('Successful response', duplicateAuthorityMatrixRoleVoSchema) },
  tags: ['authority-matrix'],
});

export const duplicateAuthorityMatrixRole = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IDuplicateAuthorityMatrixRoleRo,
) =>
  apiClient.post<IDuplicateAuthorityMatrixRoleVo>(
    urlBuilder(DUPLICATE_AUTHORITY_MATRIX_ROLE, { baseId, authorityMatrixRoleId }),
    body,
  );
