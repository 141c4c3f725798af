import {
  DefaultChatTransport,
  parseJsonEventStream,
  type PrepareSendMessagesRequest,
  TypeValidationError,
  type UIMessageChunk,
  uiMessageChunkSchema,
} from 'ai';

import { hearFrom } from './dead-connection';
import type { ChatUIMessage } from '../messages/chat-message';

export interface ChatTransportOptions {
  /** The platform's streaming fetch; the global one when missing. */
  fetch?: typeof fetch;
  /** "include" when missing, for the session cookie. */
  credentials?: RequestCredentials;
  headers?: Record<string, string>;
}

export interface ResumePoint {
  afterSeq?: unknown;
  messageId?: unknown;
}

type SendRequest = Pick<
  Parameters<PrepareSendMessagesRequest<ChatUIMessage>>[0],
  'id' | 'messages' | 'body' | 'trigger' | 'messageId'
>;

/** The server holds the history, so only the newest user message travels. */
export function prepareSendLatestUserMessageRequest({ id, messages, body, trigger, messageId }: SendRequest) {
  const latest = messages.filter(({ role }) => role === 'user').slice(-1);
  return { body: { ...body, id, trigger, messageId, messages: latest.map(({ origin, ...message }) => message) } };
}

/** Asks for what follows the event with that number; a half-known point asks for the stream as it comes. */
export function resumeStreamUrl(streamUrl: string, { afterSeq, messageId }: ResumePoint): string {
  if (typeof afterSeq !== 'number' || typeof messageId !== 'string') return streamUrl;
  const query = new URLSearchParams({ afterSeq: String(afterSeq), messageId });
  return `${streamUrl}${streamUrl.includes('?') ? '&' : '?'}${query}`;
}

/** The server's refusal does not hold the status that it came with, and only that tells it from a fault on the way. */
async function refuseFailure(response: Response): Promise<Response> {
  if (response.ok) return response;
  throw Object.assign(new Error(await response.text()), { status: response.status });
}

/** Passes over the kinds of events that only a newer client knows. */
class OpenChatTransport extends DefaultChatTransport<ChatUIMessage> {
  protected override processResponseStream(stream: ReadableStream<Uint8Array<ArrayBuffer>>) {
    return parseJsonEventStream<UIMessageChunk>({ stream, schema: uiMessageChunkSchema }).pipeThrough(
      new TransformStream({
        transform(event, known) {
          if (event.success) known.enqueue(event.value);
          else if (!TypeValidationError.isInstance(event.error)) throw event.error;
        },
      }),
    );
  }
}

export const createChatTransport = (
  sendUrl: string,
  streamUrl: string,
  { fetch = globalThis.fetch, headers, credentials = 'include' }: ChatTransportOptions = {},
) =>
  new OpenChatTransport({
    api: sendUrl,
    fetch: (input, init) => {
      // A silent stream that was asked for is closed, since the client asks for it again. A post has no limit: the message
      // may have arrived, and whoever sent it has to find that out.
      if (init?.method !== 'GET') return fetch(input, init).then(refuseFailure);
      const closing = new AbortController();
      const answer = hearFrom(fetch(input, { ...init, signal: closing.signal }).then(refuseFailure));
      answer.catch(() => closing.abort());
      return answer;
    },
    headers,
    credentials,
    prepareSendMessagesRequest: prepareSendLatestUserMessageRequest,
    prepareReconnectToStreamRequest: ({ body, ...request }) => ({
      headers: request.headers,
      credentials: request.credentials,
      api: resumeStreamUrl(streamUrl, body ?? {}),
    }),
  });
