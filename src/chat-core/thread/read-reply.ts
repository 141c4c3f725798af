import { generateId, readUIMessageStream, type UIMessageChunk } from 'ai';

import { joinDeltas } from './join-deltas';
import { isDataEvent, isSignal, readReplyId, readStreamBinding, type DataEvent } from './stream-signals';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { hearFrom } from '../transport/dead-connection';

/** The events of a reply, of which the first has arrived: an answer without any event is a failure, whatever its status. */
export interface OpenReply {
  first: UIMessageChunk;
  events: ReadableStreamDefaultReader<UIMessageChunk>;
}

interface ReplyReading extends OpenReply {
  signal: AbortSignal;
  /** The copy of the reply in which the events go on. */
  copy: ChatUIMessage;
  messages: ChatUIMessage[];
  onData: (event: DataEvent) => void;
  onMessage: (message: ChatUIMessage) => void;
}

/** The server has ended the reply with an error of its own. */
export class ReplyFailure extends Error {}

export const newReply = (): ChatUIMessage => ({ id: generateId(), role: 'assistant', parts: [] });

/** `listen` ends the wait for an answer that never comes. */
export async function openReply(stream: ReadableStream<UIMessageChunk>, listen = hearFrom): Promise<OpenReply> {
  const events = stream.getReader();
  try {
    const { value: first } = await listen(events.read());
    if (first) return { first, events };
  } catch (error) {
    events.cancel().catch(() => {});
    throw error;
  }
  throw new Error('The connection closed without an answer');
}

/** The message in which the reply goes on: the one that the server names, without its parts when the reply begins anew. */
function chooseCopy({ first, copy, messages }: ReplyReading): ChatUIMessage {
  const { messageId, afterSeq } = readStreamBinding(first) ?? {};
  if (!messageId) {
    const last = messages.at(-1);
    const isOpen = last?.role === 'assistant' && !isFinalizedGenerationMessage(last);
    // A stream that names no message begins the open reply anew.
    return copy.parts.length || readReplyId(first) || !isOpen ? copy : { ...last, parts: [] };
  }
  const named = copy.id === messageId ? copy : messages.find(({ id }) => id === messageId);
  if (named && afterSeq) return named;
  return { role: 'assistant', ...named, id: messageId, parts: [] };
}

/** Reads a reply to its end, and hands over its message anew with every event that adds to it. */
export async function readReply(reading: ReplyReading): Promise<void> {
  const { events, signal, messages, onData, onMessage } = reading;
  const cancel = () => void events.cancel().catch(() => {});
  signal.addEventListener('abort', cancel, { once: true });
  if (signal.aborted) return cancel();

  // The server has yet to list what is read from now on.
  const { origin, ...message } = chooseCopy(reading);
  if (messages.some(({ id }) => id === message.id)) onMessage(message);

  const read = joinDeltas(events);
  let next: UIMessageChunk | undefined = reading.first;
  let failure: unknown;
  /** Goes on to the next event that belongs to the message. */
  const skipSignals = async (): Promise<void> => {
    while (next && isSignal(next)) {
      if (isDataEvent(next)) onData(next);
      next = await read();
    }
    if (next?.type === 'error') throw new ReplyFailure(next.errorText);
  };
  const content = new ReadableStream<UIMessageChunk>({
    async pull(stream) {
      try {
        await skipSignals();
        if (next) {
          if (isDataEvent(next)) onData(next);
          stream.enqueue(next);
          next = await read();
        }
      } catch (error) {
        // The events before the failure still belong to the reply.
        failure = error;
        next = undefined;
      }
      if (!next) stream.close();
    },
  });
  const copies = readUIMessageStream<ChatUIMessage>({
    message: structuredClone(message),
    stream: content,
    onError: (error) => (failure ??= error),
  }).getReader();
  for (let copy = await copies.read(); !copy.done && !signal.aborted; copy = await copies.read()) onMessage(copy.value);
  if (failure && !signal.aborted) throw failure;
}
