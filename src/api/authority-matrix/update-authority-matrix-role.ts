import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixFullRoleSchema } from './authority-matrix-role';
import {
  updateAuthorityMatrixRoleNodeSchema,
  updateAuthorityMatrixRoleTableSchema,
} from './authority-matrix-role-body';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const UPDATE_AUTHORITY_MATRIX_ROLE = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}';

export const updateAuthorityMatrixRoleRoSchema = z.object({
  name: z.string(),
  description: z.string().optional(),
  tables: z.array(updateAuthorityMatrixRoleTableSchema).optional(),
  nodes: z.array(updateAuthorityMatrixRoleNodeSchema).optional(),
});
export type IUpdateAuthorityMatrixRoleRo = z.infer<typeof updateAuthorityMatrixRoleRoSchema>;

export const updateAuthorityMatrixRoleVoSchema = authorityMatrixFullRoleSchema;
export type IUpdateAuthorityMatrixRoleVo = z.infer<typeof updateAuthorityMatrixRoleVoSchema>;

export const updateAuthorityMatrixRoleRoute = registerRoute({
  method: 'put',
  path: UPDATE_AUTHORITY_MATRIX_ROLE,
  title: 'Put project authority matrix role',
  description: 'Update authority matrix role',
  request: { params: authorityMatrixRoleParamsSchema, body: jsonBody(updateAuthorityMatrixRoleRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixRoleVoSchema) },
  tags: ['authority-matrix'],
});

/**
 * Replaces the whole role. Send all the tables and nodes that `getAuthorityMatrixRole` gives, and add `enabled: true`
 * to those with an `enabledTime`.
 */
export const updateAuthorityMatrixRole = async (
  baseId: string,
  authorityMatrixRoleId: string,
  body: IUpdateAuthorityMatrixRoleRo,
) =>
  apiClient.put<IUpdateAuthorityMatrixRoleVo>(
    urlBuilder(UPDATE_AUTHORITY_MATRIX_ROLE, { baseId, authorityMatrixRoleId }),
    body,
  );
