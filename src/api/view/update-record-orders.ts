import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const RECORD_ORDER = '/table/{tableId}/view/{viewId}/record-order';

const MAX_RECORDS = 1000;

export const updateRecordOrdersRoSchema = z.object({
  anchorId: z.string().meta({ description: 'The record around which the others are moved' }),
  position: z.enum(['before', 'after']),
  recordIds: z.array(z.string()).max(MAX_RECORDS).meta({
    maxLength: MAX_RECORDS,
    description: 'The records to move',
  }),
});
export type IUpdateRecordOrdersRo = z.infer<typeof updateRecordOrdersRoSchema>;

export const updateRecordOrdersRoute = registerRoute({
  method: 'put',
  path: RECORD_ORDER,
  description: 'Update record order in view',
  request: { params: viewParamsSchema, body: jsonBody(updateRecordOrdersRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateRecordOrders = async (tableId: string, viewId: string, body: IUpdateRecordOrdersRo) =>
  apiClient.put<void>(urlBuilder(RECORD_ORDER, { tableId, viewId }), body);
