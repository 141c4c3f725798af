import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { dataDbMigrationJobStatusVoSchema, type IDataDbMigrationJobStatusVo } from '../../space/data-db-migration-job';
import { spaceMigrationParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const GET_SPACE_DATA_DB_MIGRATION_FOR_ADMIN = '/admin/space/{spaceId}/data-db/migration/{jobId}';
export const CANCEL_SPACE_DATA_DB_MIGRATION_FOR_ADMIN = '/admin/space/{spaceId}/data-db/migration/{jobId}/cancel';
export const ROLLBACK_SPACE_DATA_DB_MIGRATION_FOR_ADMIN = '/admin/space/{spaceId}/data-db/migration/{jobId}/rollback';

export const GetSpaceDataDbMigrationForAdminRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_DATA_DB_MIGRATION_FOR_ADMIN,
  description: 'Get detailed data database migration status for a space from the admin panel',
  request: { params: spaceMigrationParamsSchema },
  responses: {
    200: jsonResponse(
      'Get detailed data database migration status for a space from the admin panel',
      dataDbMigrationJobStatusVoSchema,
    ),
  },
  tags: ['admin'],
});

export const CancelSpaceDataDbMigrationForAdminRoute = registerRoute({
  method: 'post',
  path: CANCEL_SPACE_DATA_DB_MIGRATION_FOR_ADMIN,
  description: 'Cancel a pre-switch data database migration from the admin panel',
  request: { params: spaceMigrationParamsSchema },
  responses: {
    200: jsonResponse(
      'Cancel a pre-switch data database migration from the admin panel',
      dataDbMigrationJobStatusVoSchema,
    ),
  },
  tags: ['admin'],
});

export const RollbackSpaceDataDbMigrationForAdminRoute = registerRoute({
  method: 'post',
  path: ROLLBACK_SPACE_DATA_DB_MIGRATION_FOR_ADMIN,
  description: 'Rollback a completed data database migration from the admin panel when safe',
  request: { params: spaceMigrationParamsSchema },
  responses: {
    200: jsonResponse(
      'Rollback a completed data database migration from the admin panel when safe',
      dataDbMigrationJobStatusVoSchema,
    ),
  },
  tags: ['admin'],
});

export const getSpaceDataDbMigrationForAdmin = async (spaceId: string, jobId: string) =>
  apiClient.get<IDataDbMigrationJobStatusVo>(urlBuilder(GET_SPACE_DATA_DB_MIGRATION_FOR_ADMIN, { spaceId, jobId }));

export const cancelSpaceDataDbMigrationForAdmin = async (spaceId: string, jobId: string) =>
  apiClient.post<IDataDbMigrationJobStatusVo>(urlBuilder(CANCEL_SPACE_DATA_DB_MIGRATION_FOR_ADMIN, { spaceId, jobId }));

export const rollbackSpaceDataDbMigrationForAdmin = async (spaceId: string, jobId: string) =>
  apiClient.post<IDataDbMigrationJobStatusVo>(
    urlBuilder(ROLLBACK_SPACE_DATA_DB_MIGRATION_FOR_ADMIN, { spaceId, jobId }),
  );
