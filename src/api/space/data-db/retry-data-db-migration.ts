import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbConnectionSummaryVoSchema, type IDataDbConnectionSummaryVo } from '../data-db-summary';
import { spaceParamsSchema } from '../space-params';

export const RETRY_SPACE_DATA_DB_MIGRATION = '/space/{spaceId}/data-db/retry';

export const RetrySpaceDataDbMigrationRoute = registerRoute({
  method: 'post',
  path: RETRY_SPACE_DATA_DB_MIGRATION,
  description: "Retry the pending migrations of a space's own database",
  request: { params: spaceParamsSchema },
  responses: { 200: jsonResponse('The binding as it is now', dataDbConnectionSummaryVoSchema) },
  tags: ['space'],
});

export const retrySpaceDataDbMigration = async (spaceId: string) =>
  apiClient.post<IDataDbConnectionSummaryVo>(urlBuilder(RETRY_SPACE_DATA_DB_MIGRATION, { spaceId }));
