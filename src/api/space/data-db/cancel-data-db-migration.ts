import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbMigrationJobStatusVoSchema, type IDataDbMigrationJobStatusVo } from '../data-db-migration-job';
import { spaceMigrationParamsSchema } from '../space-params';

export const CANCEL_SPACE_DATA_DB_MIGRATION = '/space/{spaceId}/data-db/migration/{jobId}/cancel';

export const CancelSpaceDataDbMigrationRoute = registerRoute({
  method: 'post',
  path: CANCEL_SPACE_DATA_DB_MIGRATION,
  description: 'Cancel a migration that has not begun to copy',
  request: { params: spaceMigrationParamsSchema },
  responses: { 200: jsonResponse('The cancelled migration job', dataDbMigrationJobStatusVoSchema) },
  tags: ['space'],
});

export const cancelSpaceDataDbMigration = async (spaceId: string, jobId: string) =>
  apiClient.post<IDataDbMigrationJobStatusVo>(urlBuilder(CANCEL_SPACE_DATA_DB_MIGRATION, { spaceId, jobId }));
