/*
 * Registers and calls the list of query repairs in a base, narrowed by app or status if wanted.
 * The entries are the short form of a repair, without `change`, `queries` and `diff`; reading a
 * single repair gives those.
 */
import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectParamsSchema } from '../app-params';
import { appQueryRepairStatusSchema, appQueryRepairsVoSchema, type IAppQueryRepairsVo } from './query-repair';

export const GET_APP_QUERY_REPAIRS = '/base/{baseId}/query-repairs';

/**
 * Query parameters arrive as text, so `limit` is coerced: "50" becomes 50, while "0", "201" and
 * "1.5" fail. The object is strict, so a misspelled filter is an error and not an unfiltered list.
 */
export const appQueryRepairsQuerySchema = z.strictObject({
  appId: z.string().min(1).optional(),
  status: appQueryRepairStatusSchema.optional(),
  limit: z.coerce.number().int().min(1).max(200).optional(),
});
export type IAppQueryRepairsQuery = z.infer<typeof appQueryRepairsQuerySchema>;

export const GetAppQueryRepairsRoute = registerRoute({
  method: 'get',
  path: GET_APP_QUERY_REPAIRS,
  title: 'List App query repairs',
  description:
    'List query-repair records for the base. Each record is a suggestion computed from one accepted App version and one schema change; nothing is applied until an explicit apply request.',
  request: { params: projectParamsSchema, query: appQueryRepairsQuerySchema },
  responses: { 200: jsonResponse('Repair records, newest first', appQueryRepairsVoSchema) },
  tags: ['app'],
});

export const getAppQueryRepairs = async (baseId: string, query: IAppQueryRepairsQuery = {}) =>
  apiClient.get<IAppQueryRepairsVo>(urlBuilder(GET_APP_QUERY_REPAIRS, { baseId }), { params: query });
