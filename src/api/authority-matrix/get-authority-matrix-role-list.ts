import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleItemSchema } from './authority-matrix';
import { roleMembers } from './authority-matrix-role';

export const GET_AUTHORITY_MATRIX_ROLE_LIST = '/base/{baseId}/authority-matrix-role';

export const getAuthorityMatrixRoleListVoSchema = z.array(authorityMatrixRoleItemSchema.extend(roleMembers));
export type IGetAuthorityMatrixRoleListVo = z.infer<typeof getAuthorityMatrixRoleListVoSchema>;

export const GetAuthorityMatrixListRoute = registerRoute({
  method: 'get',
  path: GET_AUTHORITY_MATRIX_ROLE_LIST,
  title: 'Get project authority matrix role',
  description: 'Get authority matrix role list',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('Successful response', getAuthorityMatrixRoleListVoSchema) },
  tags: ['authority-matrix'],
});

export const getAuthorityMatrixRoleList = async (baseId: string) =>
  apiClient.get<IGetAuthorityMatrixRoleListVo>(urlBuilder(GET_AUTHORITY_MATRIX_ROLE_LIST, { baseId }));
