import { z } from 'zod';

import { apiClient } from '../api-client';

export const SAVE_QUERY_PARAMS_URL = '/query-params';

export const queryParamsRoSchema = z.object({ params: z.record(z.string(), z.unknown()) });
export type IQueryParamsRo = z.infer<typeof queryParamsRoSchema>;

export const queryParamsVoSchema = z.object({
  queryId: z.string().meta({ description: 'Unique ID for the saved query parameters', example: 'qry_xxxxxxxx' }),
});
export type IQueryParamsVo = z.infer<typeof queryParamsVoSchema>;

/** Stores long parameters of a record query. Later queries name them by the id in the answer. */
export const saveQueryParams = async (body: IQueryParamsRo) =>
  apiClient.post<IQueryParamsVo>(SAVE_QUERY_PARAMS_URL, body);
