/*
 * Describes and calls the lookup of app queries that depend on a table or field. The optional
 * filter travels as query parameters. The answer groups the queries by app and adds a summary of
 * counts.
 */
import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectParamsSchema } from '../app-params';
import { appQueryDependencyVoItemSchema } from './query-dependency';

export const GET_APP_QUERY_DEPENDENCIES = '/base/{baseId}/query-dependencies';

/**
 * The two filters are independent: a `fieldId` without a `tableId` passes, and so does `{}`. An
 * empty string fails instead of counting as no filter, so a caller has to leave the key out.
 */
export const appQueryDependencyQuerySchema = z.strictObject({
  tableId: z.string().min(1).optional(),
  fieldId: z.string().min(1).optional(),
});
export type IAppQueryDependencyQuery = z.infer<typeof appQueryDependencyQuerySchema>;

/**
 * `publishedVersion` may be missing, so check it before comparing it with `version`;
 * `publishedDiffers` is there in either case. `unresolvedQueryIds` holds bare ids, without the
 * details that the entries in `queries` have.
 */
export const appQueryDependentsAppSchema = z.object({
  appId: z.string(),
  appName: z.string(),
  version: z.number(),
  publishedVersion: z.number().optional(),
  publishedDiffers: z.boolean(),
  indexAvailable: z.boolean(),
  queries: z.array(appQueryDependencyVoItemSchema),
  unresolvedQueryIds: z.array(z.string()),
});
export type IAppQueryDependentsApp = z.infer<typeof appQueryDependentsAppSchema>;

export const appQueryDependentsSummarySchema = z.object({
  appCount: z.number(),
  queryCount: z.number(),
  unresolvedQueryCount: z.number(),
  unindexedAppCount: z.number(),
  unadoptedAppCount: z.number(),
});
export type IAppQueryDependentsSummary = z.infer<typeof appQueryDependentsSummarySchema>;

/**
 * `scope` has a single permitted value, so an answer with another scope fails this schema.
 */
export const appQueryDependentsVoSchema = z.object({
  tableId: z.string().optional(),
  fieldId: z.string().optional(),
  scope: z.literal('manifest-direct-references'),
  apps: z.array(appQueryDependentsAppSchema),
  summary: appQueryDependentsSummarySchema,
});
export type IAppQueryDependentsVo = z.infer<typeof appQueryDependentsVoSchema>;

export const GetAppQueryDependenciesRoute = registerRoute({
  method: 'get',
  path: GET_APP_QUERY_DEPENDENCIES,
  title: 'Get app query dependencies',
  description:
    'List the named App queries that declare a dependency on a table or field. Reads each adopted App manifest index for one project and never executes a query.',
  request: { params: projectParamsSchema, query: appQueryDependencyQuerySchema },
  responses: {
    200: jsonResponse(
      'App queries that declare a dependency on the requested table or field',
      appQueryDependentsVoSchema,
    ),
  },
  tags: ['app'],
});

/**
 * Without a `query` argument, the default `{}` sends no filter.
 */
export const getAppQueryDependencies = async (baseId: string, query: IAppQueryDependencyQuery = {}) =>
  apiClient.get<IAppQueryDependentsVo>(urlBuilder(GET_APP_QUERY_DEPENDENCIES, { baseId }), { params: query });
