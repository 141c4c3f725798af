/*
 * Registers and calls the scan that plans query repairs for a schema change. The caller describes
 * the change in the body and gets repairs in the short form, in the same shape as the list call
 * returns. Applying one is a separate request, with its id and hash.
 */
import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { projectParamsSchema } from '../app-params';
import { appQueryRepairChangeSchema, appQueryRepairsVoSchema, type IAppQueryRepairsVo } from './query-repair';

export const SCAN_APP_QUERY_REPAIRS = '/base/{baseId}/query-repairs/scan';

/**
 * The change sits under its own key, so a bare `{ kind, tableId }` fails: `change` is missing and
 * the two keys are unknown at this level.
 */
export const appQueryRepairScanRoSchema = z.strictObject({ change: appQueryRepairChangeSchema });
export type IAppQueryRepairScanRo = z.infer<typeof appQueryRepairScanRoSchema>;

export const ScanAppQueryRepairsRoute = registerRoute({
  method: 'post',
  path: SCAN_APP_QUERY_REPAIRS,
  title: 'Plan App query repairs for a schema change',
  description:
    'Re-runs impact discovery for one field/table change and records suggestions. Used by the v1 delete path and as recovery when an in-process event was missed. Idempotent per (App, accepted version, change).',
  request: { params: projectParamsSchema, body: jsonBody(appQueryRepairScanRoSchema) },
  responses: { 200: jsonResponse('Created or existing repair records for this change', appQueryRepairsVoSchema) },
  tags: ['app'],
});

export const scanAppQueryRepairs = async (baseId: string, body: IAppQueryRepairScanRo) =>
  apiClient.post<IAppQueryRepairsVo>(urlBuilder(SCAN_APP_QUERY_REPAIRS, { baseId }), body);
