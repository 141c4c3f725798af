import { z } from 'zod';

import { apiClient } from '../api-client';
import { fieldParamsSchema } from '../field/field-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { graphVoSchema } from './graph';

export const PLAN_FIELD = '/table/{tableId}/field/{fieldId}/plan';

export const planFieldVoSchema = z.object({
  estimateTime: z.number().meta({ description: 'The estimated calculation time' }),
  graph: graphVoSchema,
  updateCellCount: z.number().meta({ description: 'The cells that the change would update' }),
  linkFieldCount: z.number().optional().meta({ description: 'The link fields involved' }),
});
export type IPlanFieldVo = z.infer<typeof planFieldVoSchema>;

export const planFieldRoute = registerRoute({
  method: 'get',
  path: PLAN_FIELD,
  description: 'Generate calculation plan for the field',
  request: { params: fieldParamsSchema },
  responses: { 200: jsonResponse('Returns the calculation plan for the field', planFieldVoSchema) },
  tags: ['plan'],
});

export const planField = async (tableId: string, fieldId: string) =>
  apiClient.get<IPlanFieldVo>(urlBuilder(PLAN_FIELD, { tableId, fieldId }));
