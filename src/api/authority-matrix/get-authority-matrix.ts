import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { authorityMatrixRoleUserSchema } from './authority-matrix';

export const GET_AUTHORITY_MATRIX = '/base/{baseId}/authority-matrix';

export const authorityMatrixAdminUsers = z.array(authorityMatrixRoleUserSchema).optional();

export const getAuthorityMatrixVoSchema = z
  .object({
    id: z.string(),
    baseId: z.string(),
    defaultRole: z.string().optional(),
    enabledTime: z.string().optional().meta({ description: 'When the matrix was switched on; absent while it is off' }),
    adminUsers: authorityMatrixAdminUsers,
  })
  .optional();
export type IGetAuthorityMatrixVo = z.infer<typeof getAuthorityMatrixVoSchema>;

export const getAuthorityMatrixRoute = registerRoute({
  method: 'get',
  path: GET_AUTHORITY_MATRIX,
  title: 'Get project authority matrix',
  description: 'Get authority matrix',
  request: { params: baseParamsSchema },
  responses: { 200: jsonResponse('Successful response', z.array(getAuthorityMatrixVoSchema.unwrap())) },
  tags: ['authority-matrix'],
});

export const getAuthorityMatrix = async (baseId: string) =>
  apiClient.get<NonNullable<IGetAuthorityMatrixVo>[]>(urlBuilder(GET_AUTHORITY_MATRIX, { baseId }));
