import { z } from 'zod';

import { type ISystemFieldBackfillJobVo, systemFieldBackfillJobVoSchema } from './system-field-backfill-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const CANCEL_SYSTEM_FIELD_BACKFILL_JOB = '/admin/system-field-backfill/jobs/{jobId}/cancel';

export const cancelSystemFieldBackfillJobRoute = registerRoute({
  method: 'post',
  path: CANCEL_SYSTEM_FIELD_BACKFILL_JOB,
  description: 'Cancel a running system field backfill job',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: jsonResponse('Cancel a running system field backfill job', systemFieldBackfillJobVoSchema) },
  tags: ['admin'],
});

export const cancelSystemFieldBackfillJob = async (jobId: string) =>
  apiClient.post<ISystemFieldBackfillJobVo>(urlBuilder(CANCEL_SYSTEM_FIELD_BACKFILL_JOB, { jobId }));
