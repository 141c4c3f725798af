import { type HasResult, openEventStream, readEvents, streamUrl } from './event-stream';

export interface IPathSSEOptions<Event> {
  errorPrefix?: string;
  hasResult?: HasResult;
  onEvent?: (event: Event) => void;
  ignoredEventIds?: string[];
}

/**
 * Reads the progress streams of newer endpoints. Unlike the reader in `sse-stream`, it takes a path below the address
 * of the API, does not skip "complete" events, and rejects a refused request with a plain error.
 */
export async function streamSSE<Event = unknown>(
  path: string,
  init: RequestInit,
  { errorPrefix = 'SSE stream failed', hasResult, onEvent, ignoredEventIds = ['connect'] }: IPathSSEOptions<Event> = {},
): Promise<void> {
  const toError = (body: string, status: number) => new Error(`${errorPrefix}: ${status} ${body}`);
  const reader = await openEventStream(streamUrl(path), init, toError, hasResult);
  await readEvents(reader, (event) => {
    if (event !== null && !ignoredEventIds.includes((event as { id: string }).id)) onEvent?.(event as Event);
  });
}
