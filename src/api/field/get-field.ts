import { fieldVoSchema, type IFieldVo } from '@/core/fields/field-record';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { fieldParamsSchema } from './field-params';

export const GET_FIELD = '/table/{tableId}/field/{fieldId}';

export const GetFieldRoute = registerRoute({
  method: 'get',
  path: GET_FIELD,
  summary: 'Get a field',
  description: 'Retrieve detailed information about a specific field by its ID',
  request: { params: fieldParamsSchema },
  responses: { 200: jsonResponse('Returns data about a field.', fieldVoSchema) },
  tags: ['field'],
});

export const getField = async (tableId: string, fieldId: string) =>
  apiClient.get<IFieldVo>(urlBuilder(GET_FIELD, { tableId, fieldId }));
