import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { dataDbMigrationJobStatusVoSchema, type IDataDbMigrationJobStatusVo } from '../data-db-migration-job';
import { spaceMigrationParamsSchema } from '../space-params';

export const GET_SPACE_DATA_DB_MIGRATION = '/space/{spaceId}/data-db/migration/{jobId}';

export const GetSpaceDataDbMigrationRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_DATA_DB_MIGRATION,
  description: 'Get how far the migration of a space to another database is',
  request: { params: spaceMigrationParamsSchema },
  responses: { 200: jsonResponse('The migration job', dataDbMigrationJobStatusVoSchema) },
  tags: ['space'],
});

export const getSpaceDataDbMigration = async (spaceId: string, jobId: string) =>
  apiClient.get<IDataDbMigrationJobStatusVo>(urlBuilder(GET_SPACE_DATA_DB_MIGRATION, { spaceId, jobId }));
