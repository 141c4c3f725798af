import { z } from 'zod';

import { eventStream, registerRoute } from '../../route';
import { serializeArrayAwareQuery, urlBuilder } from '../../url';

export const GET_SANDBOX_OBSERVABILITY_STREAM = '/admin/sandbox/{sandboxId}/observability/stream';

/** `intervalMs` is the time between two samples. */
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

/** The address without the name of the server. It begins with "/api". */
export function getSandboxObservabilityStreamUrl(sandboxId: string, options?: IGetSandboxObservabilityStreamQuery) {
  const path = `/api${urlBuilder(GET_SANDBOX_OBSERVABILITY_STREAM, { sandboxId })}`;
  const query = serializeArrayAwareQuery({ intervalMs: options?.intervalMs });
  return query ? `${path}?${query}` : path;
}
