import { apiClient } from './api-client';
import { forgiveBrokenText, parseSSELine, readerOf, readLines, requestEvents, streamUrl } from './event-stream';

/** An event in the streams of a base that is copied, exported or imported. */
export interface IBaseStreamEvent {
  type?: string;
  message?: string;
  [member: string]: unknown;
}

export type OnBaseProgress = (phase: unknown, detail: unknown, event: unknown) => void;

interface IBaseStream {
  method: 'GET' | 'POST';
  /** The path below the address of the API, with its query. */
  path: string;
  headers?: Record<string, string>;
  body?: object;
  /** Makes the error for a refused request. */
  toRequestError: (body: string, status: number) => Error;
  /** Makes the error for an "error" event of the server. */
  toEventError?: (event: IBaseStreamEvent) => Error;
  onResponse?: (response: Response) => void;
  /** The message of the error when the stream ends without a result. */
  noResult: string;
  onProgress?: OnBaseProgress;
}

/** The headers that say who asks. These streams get none of the client's other headers. */
function identityHeaders(): Record<string, string> {
  const { Authorization, Cookie } = apiClient.defaults.headers.common;
  return {
    ...(Authorization && typeof Authorization === 'string' && { Authorization }),
    ...(Cookie && typeof Cookie === 'string' && { Cookie }),
  };
}

/**
 * Reads a stream to its end and gives the data of the last "done" event. An "error" event ends the call at once. Part
 * of the base may already exist by then, so look before you try again.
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
  const reader = readerOf(response, () => Boolean(result));
  await readLines(reader, (line) => {
    // Unlike other streams, these have events only in lines that begin with "data: ", with the blank.
    if (line.startsWith('data: ')) onEvent(parseSSELine(line) as IBaseStreamEvent | null | undefined);
  });
  if (!result) throw new Error(noResult);
  return { data: result as Result };
}
