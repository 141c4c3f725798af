import { z } from 'zod';

import {
  type ISystemFieldBackfillJobVo,
  systemFieldBackfillJobVoSchema,
  systemFieldBackfillScopeSchema,
} from './system-field-backfill-job';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const CREATE_SYSTEM_FIELD_BACKFILL_JOB = '/admin/system-field-backfill/jobs';

export const createSystemFieldBackfillJobRoSchema = z.object({
  dryRun: z.boolean().default(false),
  scope: systemFieldBackfillScopeSchema.default('all'),
  chunkSize: z.number().int().min(100).max(50000).optional(),
  throttleMs: z.number().int().min(0).max(10000).optional(),
});
export type ICreateSystemFieldBackfillJobRo = z.input<typeof createSystemFieldBackfillJobRoSchema>;

const description =
  'Create a system field backfill job that fills NULL __last_modified_time/__last_modified_by from created values';

export const createSystemFieldBackfillJobRoute = registerRoute({
  method: 'post',
  path: CREATE_SYSTEM_FIELD_BACKFILL_JOB,
  description,
  request: { body: jsonBody(createSystemFieldBackfillJobRoSchema) },
  responses: { 200: jsonResponse(description, systemFieldBackfillJobVoSchema) },
  tags: ['admin'],
});

export const createSystemFieldBackfillJob = async (body: ICreateSystemFieldBackfillJobRo) =>
  apiClient.post<ISystemFieldBackfillJobVo>(CREATE_SYSTEM_FIELD_BACKFILL_JOB, body);
