import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbMigrationJobStatusVoSchema, type IDataDbMigrationJobStatusVo } from '../data-db-migration-job';
import { spaceMigrationParamsSchema } from '../space-params';

export const ROLLBACK_SPACE_DATA_DB_MIGRATION = '/space/{spaceId}/data-db/migration/{jobId}/rollback';

export const RollbackSpaceDataDbMigrationRoute = registerRoute({
  method: 'post',
  path: ROLLBACK_SPACE_DATA_DB_MIGRATION,
  description: 'Take a completed migration back, as long as nothing was written since',
  request: { params: spaceMigrationParamsSchema },
  responses: { 200: jsonResponse('The migration job, rolled back', dataDbMigrationJobStatusVoSchema) },
  tags: ['space'],
});

export const rollbackSpaceDataDbMigration = async (spaceId: string, jobId: string) =>
  apiClient.post<IDataDbMigrationJobStatusVo>(urlBuilder(ROLLBACK_SPACE_DATA_DB_MIGRATION, { spaceId, jobId }));
