import { z } from 'zod';

import { eventStream, registerRoute } from '../../route';
import { serializeArrayAwareQuery, urlBuilder } from '../../url';

export const GET_SANDBOX_OBSERVABILITY_STREAM = '/admin/sandbox/{sandboxId}/observability/stream';

/** How far apart the samples are. */
export const getSandboxObservabilityStreamQuerySchema = z.object({ intervalMs: z.coerce.number<number>().optional() });
export type IGetSandboxObservabilityStreamQuery = z.input<typeof getSandboxObservabilityStreamQuerySchema>;

export const getSandboxObservabilityStreamRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_OBSERVABILITY_STREAM,
  description: 'Stream sandbox observability metrics over SSE (admin)',
  request: { params: z.object({ sandboxId: z.string() }), query: getSandboxObservabilityStreamQuerySchema },
  responses: { 200: eventStream('Server-sent sandbox metrics stream', z.string()) },
  tags: ['admin', 'sandbox'],
});

/** The address of the stream on the server itself: "/api" is a part of it. */
export function getSandboxObservabilityStreamUrl(sandboxId: string, options?: IGetSandboxObservabilityStreamQuery) {
  const path = `/api${urlBuilder(GET_SANDBOX_OBSERVABILITY_STREAM, { sandboxId })}`;
  const query = serializeArrayAwareQuery({ intervalMs: options?.intervalMs });
  return query ? `${path}?${query}` : path;
}
