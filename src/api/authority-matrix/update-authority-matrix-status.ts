import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UPDATE_AUTHORITY_MATRIX_STATUS = '/base/{baseId}/authority-matrix/status';

export const updateAuthorityMatrixStatusRoSchema = z.object({ enabled: z.boolean() });
export type IUpdateAuthorityMatrixStatusRo = z.infer<typeof updateAuthorityMatrixStatusRoSchema>;

export const updateAuthorityMatrixStatusVoSchema = z.object({ id: z.string(), enabledTime: z.string().optional() });
export type IUpdateAuthorityMatrixStatusVo = z.infer<typeof updateAuthorityMatrixStatusVoSchema>;

export const enableAuthorityRoute = registerRoute({
  method: 'patch',
  path: UPDATE_AUTHORITY_MATRIX_STATUS,
  title: 'Patch project authority matrixstatus',
  description: 'Enable authority',
  request: { params: baseParamsSchema, body: jsonBody(updateAuthorityMatrixStatusRoSchema) },
  responses: { 200: jsonResponse('Successful response', updateAuthorityMatrixStatusVoSchema) },
  tags: ['authority-matrix'],
});

export const updateAuthorityMatrixStatus = async (baseId: string, body: IUpdateAuthorityMatrixStatusRo) =>
  apiClient.patch<IUpdateAuthorityMatrixStatusVo>(urlBuilder(UPDATE_AUTHORITY_MATRIX_STATUS, { baseId }), body);
