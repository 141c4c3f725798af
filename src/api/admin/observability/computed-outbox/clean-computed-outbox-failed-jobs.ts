import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { jsonResponse, registerRoute } from '../../../route';

export const CLEAN_COMPUTED_OUTBOX_FAILED_JOBS = '/admin/observability/computed-outbox/queue/clean-failed';

export const cleanComputedOutboxFailedJobsVoSchema = z.object({ cleaned: z.number() });
export type ICleanComputedOutboxFailedJobsVo = z.infer<typeof cleanComputedOutboxFailedJobsVoSchema>;

export const cleanComputedOutboxFailedJobsRoute = registerRoute({
  method: 'post',
  path: CLEAN_COMPUTED_OUTBOX_FAILED_JOBS,
  description:
    'Clear retained failed BullMQ wake-up jobs from Redis. The durable outbox ledger is untouched: dead letters stay recoverable in the anomaly maintenance list.',
  responses: {
    200: jsonResponse('Number of failed jobs removed from the queue history', cleanComputedOutboxFailedJobsVoSchema),
  },
  tags: ['admin', 'observability'],
});

export const cleanComputedOutboxFailedJobs = async () =>
  apiClient.post<ICleanComputedOutboxFailedJobsVo>(CLEAN_COMPUTED_OUTBOX_FAILED_JOBS);
