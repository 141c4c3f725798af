/*
 * Registers the route that dismisses a query repair and offers the client call for it. The answer
 * has the same detail shape as reading or applying a repair, so a caller can put it in place of
 * the record it holds.
 */
import { z } from 'zod';

import { appQueryRepairDetailSchema, type IAppQueryRepairDetail, queryRepairParamsSchema } from './query-repair';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DISMISS_APP_QUERY_REPAIR = '/base/{baseId}/query-repairs/{repairId}/dismiss';

/**
 * The reason may be left out but the object may not: `{}` passes, undefined fails. A reason of 500
 * characters passes and one of 501 fails.
 */
export const appQueryRepairDismissRoSchema = z.strictObject({ reason: z.string().max(500).optional() });
export type IAppQueryRepairDismissRo = z.infer<typeof appQueryRepairDismissRoSchema>;

export const DismissAppQueryRepairRoute = registerRoute({
  method: 'post',
  path: DISMISS_APP_QUERY_REPAIR,
  title: 'Dismiss an App query repair',
  description:
    'Records a review decision without touching App data. The App keeps its manifest and the next schema change plans again.',
  request: { params: queryRepairParamsSchema, body: jsonBody(appQueryRepairDismissRoSchema) },
  responses: { 200: jsonResponse('Dismissed repair', appQueryRepairDetailSchema) },
  tags: ['app'],
});

export const dismissAppQueryRepair = async (baseId: string, repairId: string, body: IAppQueryRepairDismissRo) =>
  apiClient.post<IAppQueryRepairDetail>(urlBuilder(DISMISS_APP_QUERY_REPAIR, { baseId, repairId }), body);
