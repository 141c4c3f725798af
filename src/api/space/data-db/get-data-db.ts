import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import {
  dataDbConnectionSummaryVoSchema,
  type IDataDbConnectionSummaryVo,
  type ISpaceDataDbSummaryQuery,
  spaceDataDbSummaryQuerySchema,
} from '../data-db-summary';
import { spaceParamsSchema } from '../space-params';

export const GET_SPACE_DATA_DB = '/space/{spaceId}/data-db';

export const GetSpaceDataDbRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_DATA_DB,
  description: 'Get how a space is bound to its database',
  request: { params: spaceParamsSchema, query: spaceDataDbSummaryQuerySchema },
  responses: { 200: jsonResponse('The binding', dataDbConnectionSummaryVoSchema) },
  tags: ['space'],
});

export const getSpaceDataDb = async (spaceId: string, query?: ISpaceDataDbSummaryQuery) =>
  apiClient.get<IDataDbConnectionSummaryVo>(urlBuilder(GET_SPACE_DATA_DB, { spaceId }), { params: query });
