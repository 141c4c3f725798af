/*
 * Registers the route that applies a planned query repair and offers the client call for it. The
 * caller reads the repair first, takes its `planHash` and posts that back; the answer is the
 * detail record of the repair.
 */
import { z } from 'zod';

import { appQueryRepairDetailSchema, type IAppQueryRepairDetail, queryRepairParamsSchema } from './query-repair';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const APPLY_APP_QUERY_REPAIR = '/base/{baseId}/query-repairs/{repairId}/apply';

/**
 * The hash is optional on a repair record but required here, and an empty string fails, so a
 * repair that came without one can't be applied with this body. An unknown key is rejected, not
 * dropped.
 */
export const appQueryRepairApplyRoSchema = z.strictObject({
  planHash: z.string().min(1).meta({ description: 'The hash of the plan as it was last read' }),
});
export type IAppQueryRepairApplyRo = z.infer<typeof appQueryRepairApplyRoSchema>;

export const ApplyAppQueryRepairRoute = registerRoute({
  method: 'post',
  path: APPLY_APP_QUERY_REPAIR,
  title: 'Apply an App query repair',
  description:
    'Writes the repaired orvane/queries.yaml and regenerated artifacts into a NEW App version. The accepted version is never mutated and the published App is unchanged until it is republished.',
  request: { params: queryRepairParamsSchema, body: jsonBody(appQueryRepairApplyRoSchema) },
  responses: { 200: jsonResponse('Applied repair', appQueryRepairDetailSchema) },
  tags: ['app'],
});

export const applyAppQueryRepair = async (baseId: string, repairId: string, body: IAppQueryRepairApplyRo) =>
  apiClient.post<IAppQueryRepairDetail>(urlBuilder(APPLY_APP_QUERY_REPAIR, { baseId, repairId }), body);
