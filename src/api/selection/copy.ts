import { z } from 'zod';

import { fieldVoSchema } from '@/core/fields/field-record';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';
import { type IRangesQuery, rangesQuerySchema } from './ranges';
import { rangesParams } from './ranges-params';

export const COPY_URL = '/table/{tableId}/selection/copy';

export const copyVoSchema = z.object({
  content: z.string().meta({ description: 'The copied cells' }),
  header: z.array(fieldVoSchema).meta({ description: 'The fields of the copied columns' }),
});
export type ICopyVo = z.infer<typeof copyVoSchema>;

export const CopyRoute = registerRoute({
  method: 'get',
  path: COPY_URL,
  summary: 'Copy selected table content',
  description: 'Copy content from selected table ranges including headers if specified',
  request: { params: tableParamsSchema, query: rangesQuerySchema },
  responses: { 200: jsonResponse('Copy content', copyVoSchema) },
  tags: ['selection'],
});

export const copy = async (tableId: string, query: IRangesQuery) =>
  apiClient.get<ICopyVo>(urlBuilder(COPY_URL, { tableId }), { params: rangesParams(query) });
