import { generateId, readUIMessageStream, type UIMessageChunk } from 'ai';

import { isDataEvent, isSignal, readStreamBinding, type DataEvent } from './stream-signals';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';

interface ReplyEvents {
  events: ReadableStream<UIMessageChunk>;
  signal: AbortSignal;
  /** The copy of the reply in which the events go on. */
  copy?: ChatUIMessage;
  messages: ChatUIMessage[];
  onData: (event: DataEvent) => void;
}

export const newReply = (): ChatUIMessage => ({ id: generateId(), role: 'assistant', parts: [] });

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
        isContent = !isSignal(event);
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
