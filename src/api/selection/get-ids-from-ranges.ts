import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { rangesQuerySchema } from './ranges';
import { rangesParams } from './ranges-params';

export const GET_IDS_FROM_RANGES_URL = '/table/{tableId}/selection/range-to-id';

export enum IdReturnType {
  RecordId = 'recordId',
  FieldId = 'fieldId',
  All = 'all',
}

export const rangesToIdQuerySchema = rangesQuerySchema.extend({
  returnType: z.enum(IdReturnType).meta({ description: 'Define which Id to return.' }),
});
export type IRangesToIdQuery = z.output<typeof rangesToIdQuerySchema>;

export const rangesToIdVoSchema = z.object({
  recordIds: z.array(z.string()).optional(),
  fieldIds: z.array(z.string()).optional(),
});
export type IRangesToIdVo = z.infer<typeof rangesToIdVoSchema>;

export const GetIdsFromRangesRoute = registerRoute({
  method: 'get',
  path: GET_IDS_FROM_RANGES_URL,
  summary: 'Get ids from range',
  description: 'Retrieve record and field identifiers based on the selected range coordinates in a table',
  request: { params: tableParamsSchema, query: rangesToIdQuerySchema },
  responses: { 200: jsonResponse('The ids that were asked for', rangesToIdVoSchema) },
  tags: ['selection'],
});

export const getIdsFromRanges = async (tableId: string, query: IRangesToIdQuery) =>
  apiClient.get<IRangesToIdVo>(urlBuilder(GET_IDS_FROM_RANGES_URL, { tableId }), { params: rangesParams(query) });
