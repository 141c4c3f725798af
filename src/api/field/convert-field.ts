import { fieldVoSchema, type IFieldVo } from '@/core/fields/field-record';
import { convertFieldRoSchema, type IConvertFieldRo } from '@/core/fields/field-requests';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const CONVERT_FIELD = '/table/{tableId}/field/{fieldId}/convert';

export const ConvertFieldRoute = registerRoute({
  method: 'put',
  path: CONVERT_FIELD,
  summary: 'Convert field type',
  description: 'Convert field to a different type with automatic type casting and symmetric field handling',
  request: {
    params: fieldParamsSchema,
    body: {
      ...jsonBody(convertFieldRoSchema),
      description: 'Provide the complete field configuration including all properties, modified or not',
    },
  },
  responses: { 200: jsonResponse('Returns field data after update.', fieldVoSchema) },
  tags: ['field'],
});

export const convertField = async (tableId: string, fieldId: string, body: IConvertFieldRo) =>
  apiClient.put<IFieldVo>(urlBuilder(CONVERT_FIELD, { tableId, fieldId }), body);
