import { generateId, readUIMessageStream, type UIMessageChunk } from 'ai';

import { isFinalizedGenerationMessage } from '../generation-state';
import type { ChatUIMessage } from '../messages/chat-message';
import type { StreamBinding } from '../messages/data-parts';
import { isRecord } from '../messages/json';

export type DataEvent = Extract<UIMessageChunk, { type: `data-${string}` }>;

interface ReplyEvents {
  events: ReadableStream<UIMessageChunk>;
  signal: AbortSignal;
  /** The copy of the reply in which the events go on. */
  copy?: ChatUIMessage;
  messages: ChatUIMessage[];
  onData: (event: DataEvent) => void;
}

/** These speak to the client and are no part of the message. */
const SIGNALS = ['data-queue-ack', 'data-steer-ack', 'data-queue-changed', 'data-stream-binding'];

const isDataEvent = (event: UIMessageChunk): event is DataEvent => event.type.startsWith('data-');

export const newReply = (): ChatUIMessage => ({ id: generateId(), role: 'assistant', parts: [] });

export function readStreamBinding(event?: UIMessageChunk): StreamBinding | undefined {
  const data = event?.type === 'data-stream-binding' && 'data' in event ? event.data : undefined;
  if (!isRecord(data) || typeof data.streamInstanceId !== 'string') return undefined;
  return {
    streamInstanceId: data.streamInstanceId,
    messageId: typeof data.messageId === 'string' ? data.messageId : undefined,
    afterSeq: typeof data.afterSeq === 'number' ? data.afterSeq : undefined,
  };
}

/** The copy in which the reply goes on: that of the message which the server names, emptied for a reply from its start. */
function chooseCopy(first: UIMessageChunk | undefined, { copy, messages }: ReplyEvents): ChatUIMessage {
  const { messageId, afterSeq } = readStreamBinding(first) ?? {};
  if (!messageId) {
    const last = messages.at(-1);
    return copy ?? (last?.role === 'assistant' && !isFinalizedGenerationMessage(last) ? last : newReply());
  }
  const named = copy?.id === messageId ? copy : messages.find(({ id }) => id === messageId);
  if (named && afterSeq) return named;
  return { role: 'assistant', ...named, id: messageId, parts: [] };
}

/** Reads a reply to its end, and hands over its message anew with every event that adds to it. */
export async function readReply(reply: ReplyEvents, onMessage: (message: ChatUIMessage) => void): Promise<void> {
  const { signal, messages, onData } = reply;
  const events = reply.events.getReader();
  const cancel = () => void events.cancel().catch(() => {});
  signal.addEventListener('abort', cancel, { once: true });
  if (signal.aborted) cancel();

  let next = await events.read();
  if (signal.aborted) return;
  const message = chooseCopy(next.value, reply);
  if (messages.some(({ id }) => id === message.id)) onMessage(message);

  const content = new ReadableStream<UIMessageChunk>({
    async pull(stream) {
      let isContent = false;
      while (!next.done && !isContent) {
        const event = next.value;
        if (isDataEvent(event)) onData(event);
        isContent = !SIGNALS.includes(event.type);
        if (isContent) stream.enqueue(event);
        next = await events.read();
      }
      if (next.done) stream.close();
    },
  });
  const failures: unknown[] = [];
  const copies = readUIMessageStream<ChatUIMessage>({
    message: structuredClone(message),
    stream: content,
    onError: (error) => failures.push(error),
  }).getReader();
  for (let copy = await copies.read(); !copy.done && !signal.aborted; copy = await copies.read()) onMessage(copy.value);
  if (failures.length) throw failures[0];
}
