import { generateId } from 'ai';

import { readQueueAck } from '@/api/chat/queue-ack';

import type { DoorMessage, SendDoorResult } from './chat-endpoints';
import { createChatTransport, type ChatTransportOptions } from './chat-transport';
import { isNetworkError } from '../errors/transport-error';
import { openReply } from '../thread/read-reply';

interface SendDoorOptions {
  body?: Record<string, unknown>;
  sendMode?: 'steer';
  transport?: ChatTransportOptions;
  signal?: AbortSignal;
}

/** Carries the server's refusal, or that there was no connection, where callers look for it, as with any other request. */
export function toDoorError(failure: unknown): Error {
  const error: Error & { status?: number } = failure instanceof Error ? failure : new Error(String(failure));
  const { message, status } = error;
  try {
    const data: unknown = JSON.parse(message);
    return Object.assign(new Error('Send failed'), { response: { data, ...(status && { status }) } });
  } catch {
    return isNetworkError(error) ? Object.assign(error, { status: 0 }) : error;
  }
}

/**
 * Posts one message while a reply may be running, and reads no further than the first event of the answer.
 * A reply that begins with it is picked up by the resume probes.
 */
export async function postSendDoor(
  sendUrl: string,
  chatId: string,
  { id = generateId(), parts }: DoorMessage,
  { body, sendMode, transport, signal }: SendDoorOptions = {},
): Promise<SendDoorResult> {
  const door = createChatTransport(sendUrl, sendUrl, transport);
  const sent = door.sendMessages({
    chatId,
    messages: [{ id, role: 'user', parts }],
    trigger: 'submit-message',
    messageId: id,
    abortSignal: signal,
    body: { ...body, ...(sendMode && { sendMode }) },
  });
  const answer = await sent.catch((failure) => {
    throw toDoorError(failure);
  });
  const { first, events } = await openReply(answer, (event) => event);
  events.cancel().catch(() => {});
  if (first.type === 'data-steer-ack') {
    return { steered: Boolean((first.data as { steered?: unknown } | undefined)?.steered) };
  }
  const queued = readQueueAck(first);
  return queued ? { queued } : { streamStarted: true };
}
