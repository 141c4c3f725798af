import { z } from 'zod';

import { fieldVoSchema, type IFieldVo } from '@/core/fields/field-record';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const DUPLICATE_FIELD = '/table/{tableId}/field/{fieldId}/duplicate';

export const duplicateFieldRoSchema = z.object({ name: z.string(), viewId: z.string().optional() });
export type IDuplicateFieldRo = z.infer<typeof duplicateFieldRoSchema>;

export const DuplicateFieldRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_FIELD,
  summary: 'Duplicate field',
  description: 'Duplicate field',
  request: { params: fieldParamsSchema, body: jsonBody(duplicateFieldRoSchema) },
  responses: { 201: jsonResponse('Returns duplicated field data', fieldVoSchema) },
  tags: ['field'],
});

export const duplicateField = async (tableId: string, fieldId: string, body: IDuplicateFieldRo) =>
  apiClient.post<IFieldVo>(urlBuilder(DUPLICATE_FIELD, { tableId, fieldId }), body);
