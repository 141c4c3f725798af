import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbPreflightRoSchema, type IDataDbPreflightRo } from '../data-db-preflight';
import { dataDbConnectionSummaryVoSchema, type IDataDbConnectionSummaryVo } from '../data-db-summary';
import { spaceParamsSchema } from '../space-params';

export const UPDATE_SPACE_DATA_DB = '/space/{spaceId}/data-db';

export const UpdateSpaceDataDbRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_DATA_DB,
  description: 'Change how a space connects to its own database',
  request: { params: spaceParamsSchema, body: jsonBody(dataDbPreflightRoSchema) },
  responses: { 200: jsonResponse('The binding as it is now', dataDbConnectionSummaryVoSchema) },
  tags: ['space'],
});

export const updateSpaceDataDb = async (spaceId: string, body: IDataDbPreflightRo) =>
  apiClient.patch<IDataDbConnectionSummaryVo>(urlBuilder(UPDATE_SPACE_DATA_DB, { spaceId }), body);
