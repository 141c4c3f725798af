import { z } from 'zod';

import { type ISystemFieldBackfillJobVo, systemFieldBackfillJobVoSchema } from './system-field-backfill-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_SYSTEM_FIELD_BACKFILL_JOB = '/admin/system-field-backfill/jobs/{jobId}';

export const getSystemFieldBackfillJobRoute = registerRoute({
  method: 'get',
  path: GET_SYSTEM_FIELD_BACKFILL_JOB,
  description: 'Get a system field backfill job',
  request: { params: z.object({ jobId: z.string() }) },
  responses: { 200: jsonResponse('Get a system field backfill job', systemFieldBackfillJobVoSchema) },
  tags: ['admin'],
});

export const getSystemFieldBackfillJob = async (jobId: string) =>
  apiClient.get<ISystemFieldBackfillJobVo>(urlBuilder(GET_SYSTEM_FIELD_BACKFILL_JOB, { jobId }));
