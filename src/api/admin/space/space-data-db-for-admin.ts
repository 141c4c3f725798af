import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import {
  dataDbPreflightRoSchema,
  dataDbPreflightVoSchema,
  type IDataDbPreflightRo,
  type IDataDbPreflightVo,
} from '../../space/data-db-preflight';
import {
  dataDbConnectionSummaryVoSchema,
  type IDataDbConnectionSummaryVo,
  type ISpaceDataDbSummaryQuery,
  spaceDataDbSummaryQuerySchema,
} from '../../space/data-db-summary';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const SPACE_DATA_DB_PREFLIGHT_FOR_ADMIN = '/admin/space/data-db/preflight';
export const GET_SPACE_DATA_DB_FOR_ADMIN = '/admin/space/{spaceId}/data-db';
export const UPDATE_SPACE_DATA_DB_FOR_ADMIN = '/admin/space/{spaceId}/data-db';
export const RETEST_SPACE_DATA_DB_FOR_ADMIN = '/admin/space/{spaceId}/data-db/retest';

export const SpaceDataDbPreflightForAdminRoute = registerRoute({
  method: 'post',
  path: SPACE_DATA_DB_PREFLIGHT_FOR_ADMIN,
  description: 'Validate a PostgreSQL data database before binding it from the admin panel',
  request: { body: jsonBody(dataDbPreflightRoSchema) },
  responses: {
    200: jsonResponse(
      'Validate a PostgreSQL data database before binding it from the admin panel',
      dataDbPreflightVoSchema,
    ),
  },
  tags: ['admin'],
});

export const GetSpaceDataDbForAdminRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_DATA_DB_FOR_ADMIN,
  description: 'Get the data database binding summary for a space from the admin panel',
  request: { params: spaceParamsSchema, query: spaceDataDbSummaryQuerySchema },
  responses: {
    200: jsonResponse(
      'Get the data database binding summary for a space from the admin panel',
      dataDbConnectionSummaryVoSchema,
    ),
  },
  tags: ['admin'],
});

export const UpdateSpaceDataDbForAdminRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_DATA_DB_FOR_ADMIN,
  description: 'Bind or update a BYODB data database for a space from the admin panel',
  request: { params: spaceParamsSchema, body: jsonBody(dataDbPreflightRoSchema) },
  responses: {
    200: jsonResponse(
      'Bind or update a BYODB data database for a space from the admin panel',
      dataDbConnectionSummaryVoSchema,
    ),
  },
  tags: ['admin'],
});

export const RetestSpaceDataDbForAdminRoute = registerRoute({
  method: 'post',
  path: RETEST_SPACE_DATA_DB_FOR_ADMIN,
  description: 'Retest the existing BYODB data database binding for a space from the admin panel',
  request: { params: spaceParamsSchema },
  responses: {
    200: jsonResponse(
      'Retest the existing BYODB data database binding for a space from the admin panel',
      dataDbConnectionSummaryVoSchema,
    ),
  },
  tags: ['admin'],
});

export const preflightSpaceDataDbForAdmin = async (body: IDataDbPreflightRo) =>
  apiClient.post<IDataDbPreflightVo>(SPACE_DATA_DB_PREFLIGHT_FOR_ADMIN, body);

export const getSpaceDataDbForAdmin = async (spaceId: string, query?: ISpaceDataDbSummaryQuery) =>
  apiClient.get<IDataDbConnectionSummaryVo>(urlBuilder(GET_SPACE_DATA_DB_FOR_ADMIN, { spaceId }), { params: query });

export const updateSpaceDataDbForAdmin = async (spaceId: string, body: IDataDbPreflightRo) =>
  apiClient.patch<IDataDbConnectionSummaryVo>(urlBuilder(UPDATE_SPACE_DATA_DB_FOR_ADMIN, { spaceId }), body);

export const retestSpaceDataDbForAdmin = async (spaceId: string) =>
  apiClient.post<IDataDbConnectionSummaryVo>(urlBuilder(RETEST_SPACE_DATA_DB_FOR_ADMIN, { spaceId }));
