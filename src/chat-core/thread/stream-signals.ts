import type { UIMessageChunk } from 'ai';

import { DATA_PART_USES, type StreamBinding } from '../messages/data-parts';
import { isRecord } from '../messages/json';

export type DataEvent = Extract<UIMessageChunk, { type: `data-${string}` }>;

/** How many messages wait, and what the running reply has taken in. */
interface QueueChange {
  queuedCount: number;
  paused: boolean;
  steering: string[];
}

export const isSignal = ({ type }: UIMessageChunk): boolean => DATA_PART_USES.get(type) === 'signal';

export const isDataEvent = (event: UIMessageChunk): event is DataEvent => event.type.startsWith('data-');

function readData(event: UIMessageChunk | undefined, type: DataEvent['type']) {
  const data = event && isDataEvent(event) && event.type === type ? event.data : undefined;
  return isRecord(data) ? data : {};
}

export function readStreamBinding(event?: UIMessageChunk): StreamBinding | undefined {
  const { streamInstanceId, messageId, afterSeq } = readData(event, 'data-stream-binding');
  if (typeof streamInstanceId !== 'string') return undefined;
  return {
    streamInstanceId,
    messageId: typeof messageId === 'string' ? messageId : undefined,
    afterSeq: typeof afterSeq === 'number' ? afterSeq : undefined,
  };
}

/** The id of the reply that a stream tells of, if its first event has that. */
export const readReplyId = (first: UIMessageChunk): string | undefined =>
  first.type === 'start' ? first.messageId : readStreamBinding(first)?.messageId;

export function readQueueChange(event: UIMessageChunk): QueueChange | undefined {
  const { queuedCount, paused, steering } = readData(event, 'data-queue-changed');
  if (typeof queuedCount !== 'number') return undefined;
  const texts = Array.isArray(steering) ? steering.filter((text) => typeof text === 'string') : [];
  return { queuedCount, paused: Boolean(paused), steering: texts };
}
