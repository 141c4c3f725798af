import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_AUTHORITY_MATRIX = '/base/{baseId}/authority-matrix';

export const updateAuthorityMatrixRoSchema = z.object({ defaultRole: z.string().nullable() });
export type IUpdateAuthorityMatrixRo = z.infer<typeof updateAuthorityMatrixRoSchema>;

export const updateAuthorityMatrixVoSchema = z.object({
  id: z.string(),
  baseId: z.string(),
  defaultRole: z.string().optional(),
  enabledTime: z.string().optional(),
});
export type IUpdateAuthorityMatrixVo = z.infer<typeof updateAuthorityMatrixVoSchema>;

export const updateAuthorityMatrixRoute = registerRoute({
  method: 'put',
  path: UPDATE_AUTHORITY_MATRIX,
  title: 'Put project authority matrix',
  description: 'Update authority matrix',
  request: { params: baseParamsSchema, body: jsonBody(updateAuthorityMatrixRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrix = async (baseId: string, body: IUpdateAuthorityMatrixRo) =>
  apiClient.put<IUpdateAuthorityMatrixVo>(urlBuilder(UPDATE_AUTHORITY_MATRIX, { baseId }), body);
