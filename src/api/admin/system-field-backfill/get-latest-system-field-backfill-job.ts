import { type ISystemFieldBackfillJobVo, systemFieldBackfillJobVoSchema } from './system-field-backfill-job';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_LATEST_SYSTEM_FIELD_BACKFILL_JOB = '/admin/system-field-backfill/jobs/latest';

export const getLatestSystemFieldBackfillJobRoute = registerRoute({
  method: 'get',
  path: GET_LATEST_SYSTEM_FIELD_BACKFILL_JOB,
  description: 'Get the latest system field backfill job, or null when no jobs exist',
  responses: {
    200: jsonResponse(
      'Get the latest system field backfill job, or null when no jobs exist',
      systemFieldBackfillJobVoSchema.nullable(),
    ),
  },
  tags: ['admin'],
});

export const getLatestSystemFieldBackfillJob = async () =>
  apiClient.get<ISystemFieldBackfillJobVo | null>(GET_LATEST_SYSTEM_FIELD_BACKFILL_JOB);
