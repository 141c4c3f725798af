/*
 * Registers and calls the read of one query repair by its id. The detail it returns is where a
 * caller finds the plan, the diff and the `planHash` for the apply request. The hash is optional
 * in the schema, so check that it is there before applying.
 */
import { appQueryRepairDetailSchema, type IAppQueryRepairDetail, queryRepairParamsSchema } from './query-repair';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_APP_QUERY_REPAIR = '/base/{baseId}/query-repairs/{repairId}';

export const GetAppQueryRepairRoute = registerRoute({
  method: 'get',
  path: GET_APP_QUERY_REPAIR,
  title: 'Get one App query repair',
  description:
    'Full repair record: per-query classification, structural diff of the manifest, the preview hash the apply must echo, and the blocker when a human decision is required.',
  request: { params: queryRepairParamsSchema },
  responses: { 200: jsonResponse('Repair record', appQueryRepairDetailSchema) },
  tags: ['app'],
});

export const getAppQueryRepair = async (baseId: string, repairId: string) =>
  apiClient.get<IAppQueryRepairDetail>(urlBuilder(GET_APP_QUERY_REPAIR, { baseId, repairId }));
