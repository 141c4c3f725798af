import { apiClient } from './api-client';
import { forgiveBrokenText, parseSSELine, readerOf, readLines, requestEvents, streamUrl } from './event-stream';

/** An event of the streams that copy, export and import a base. */
export interface IBaseStreamEvent {
  type?: string;
  message?: string;
  [member: string]: unknown;
}

export type OnBaseProgress = (phase: unknown, detail: unknown, event: unknown) => void;

interface IBaseStream {
  method: 'GET' | 'POST';
  /** Below the API's address, with its query. */
  path: string;
  headers?: Record<string, string>;
  body?: object;
  /** What a refused request rejects with. */
  toRequestError: (body: string, status: number) => Error;
  /** What the call rejects with when the server reports an error on the way. */
  toEventError?: (event: IBaseStreamEvent) => Error;
  onResponse?: (response: Response) => void;
  /** The error of a stream that ends without a result. */
  noResult: string;
  onProgress?: OnBaseProgress;
}

/** Of the headers that the client sends with every request, these streams take only those that say who asks. */
function identityHeaders(): Record<string, string> {
  const { Authorization, Cookie } = apiClient.defaults.headers.common;
  return {
    ...(Authorization && typeof Authorization === 'string' && { Authorization }),
    ...(Cookie && typeof Cookie === 'string' && { Cookie }),
  };
}

/**
 * Reads a stream whose events go by their `type`, up to its end, and gives the data of the last "done". An error event
 * ends it at once, though the server may have made a part of the base by then: look before you try again.
 */
export async function readBaseStream<Result>({
  method,
  path,
  headers,
  body,
  toRequestError,
  toEventError = ({ message }) => new Error(message),
  onResponse,
  noResult,
  onProgress,
}: IBaseStream): Promise<{ data: Result }> {
  const response = await requestEvents(
    streamUrl(path),
    {
      method,
      headers: {
        ...(body && { 'Content-Type': 'application/json' }),
        Accept: 'text/event-stream',
        ...headers,
        ...identityHeaders(),
      },
      body: body && JSON.stringify(body),
    },
    toRequestError,
  );
  onResponse?.(response);

  let result: unknown;
  const onEvent = (event?: IBaseStreamEvent | null) => {
    if (event?.type === 'progress') forgiveBrokenText(() => onProgress?.(event.phase, event.detail, event));
    else if (event?.type === 'done') result = event.data ?? result;
    else if (event?.type === 'error') throw toEventError(event);
  };
  await readLines(readerOf(response), (line) => {
    // Without its blank, "data:" opens no event here.
    if (line.startsWith('data: ')) onEvent(parseSSELine(line) as IBaseStreamEvent | null | undefined);
  });
  if (!result) throw new Error(noResult);
  return { data: result as Result };
}
