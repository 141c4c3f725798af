import type { ICreateFieldRo } from '@/core/fields/field-requests';

import { apiClient } from '../api-client';
import { createFieldRequestSchema } from '../field/create-field';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { type IPlanFieldVo, planFieldVoSchema } from './plan-field';

export const PLAN_FIELD_CREATE = '/table/{tableId}/field/plan';

export const planFieldCreateRoute = registerRoute({
  method: 'post',
  path: PLAN_FIELD_CREATE,
  description: 'Generate calculation plan for creating the field',
  request: { params: tableParamsSchema, body: jsonBody(createFieldRequestSchema) },
  responses: { 201: jsonResponse('Returns the calculation plan for creating the field', planFieldVoSchema) },
  tags: ['plan'],
});

export const planFieldCreate = async (tableId: string, body: ICreateFieldRo) =>
  apiClient.post<IPlanFieldVo>(urlBuilder(PLAN_FIELD_CREATE, { tableId }), body);
