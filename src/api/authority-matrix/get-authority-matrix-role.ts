import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixFullRoleSchema, roleMembers } from './authority-matrix-role';
import { authorityMatrixRoleParamsSchema } from './authority-matrix-role-params';

export const GET_AUTHORITY_MATRIX_ROLE = '/base/{baseId}/authority-matrix-role/{authorityMatrixRoleId}';

export const getAuthorityMatrixRoleVoSchema = authorityMatrixFullRoleSchema.extend(roleMembers);
export type IGetAuthorityMatrixRoleVo = z.infer<typeof getAuthorityMatrixRoleVoSchema>;

export const GetAuthorityMatrixRoute = registerRoute({
  method: 'get',
  path: GET_AUTHORITY_MATRIX_ROLE,
  title: 'Get project authority matrix role 1',
  description: 'Get authority matrix role',
  request: { params: authorityMatrixRoleParamsSchema },
  responses: { 200: jsonResponse('Successful response', getAuthorityMatrixRoleVoSchema) },
  tags: ['authority-matrix'],
});

export const getAuthorityMatrixRole = async (baseId: string, authorityMatrixRoleId: string) =>
  apiClient.get<IGetAuthorityMatrixRoleVo>(urlBuilder(GET_AUTHORITY_MATRIX_ROLE, { baseId, authorityMatrixRoleId }));
