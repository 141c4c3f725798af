import { z } from 'zod';

import { registerRoute } from '../../route';

export const STREAM_V2_ROLLOUT_EVENTS = '/admin/v2-rollout/jobs/{jobId}/events-stream';

export const streamV2RolloutEventsRoute = registerRoute({
  method: 'get',
  path: STREAM_V2_ROLLOUT_EVENTS,
  description: 'Stream the events of a v2 rollout job over SSE',
  request: {
    params: z.object({ jobId: z.string() }),
    query: z.object({ afterSeq: z.coerce.number().int().min(0).optional() }),
  },
  responses: { 200: { description: 'SSE stream with v2 rollout events' } },
  tags: ['admin'],
});
