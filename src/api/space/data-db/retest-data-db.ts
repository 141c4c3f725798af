import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbConnectionSummaryVoSchema, type IDataDbConnectionSummaryVo } from '../data-db-summary';
import { spaceParamsSchema } from '../space-params';

export const RETEST_SPACE_DATA_DB = '/space/{spaceId}/data-db/retest';

export const RetestSpaceDataDbRoute = registerRoute({
  method: 'post',
  path: RETEST_SPACE_DATA_DB,
  description: "Test the connection to a space's own database again",
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('The binding as it is now', dataDbConnectionSummaryVoSchema) },
  tags: ['space'],
});

export const retestSpaceDataDb = async (spaceId: string) =>
  apiClient.post<IDataDbConnectionSummaryVo>(urlBuilder(RETEST_SPACE_DATA_DB, { spaceId }));
