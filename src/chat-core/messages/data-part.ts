import type { QueueAck } from '@/api/chat/queue-ack';

import type { ChatPart } from './chat-message';
import { filledText } from './json';
import type { ChatErrorInfo } from '../errors/chat-error-info';

export const getErrorInfo = (part: ChatPart): ChatErrorInfo | undefined =>
  part.type === 'data-error' ? part.data?.errorInfo : undefined;

export function getQueueAck(part: ChatPart): QueueAck | undefined {
  if (part.type !== 'data-queue-ack' || !part.data) return undefined;
  const { queued, messageId, position, paused } = part.data;
  if (queued !== true || typeof messageId !== 'string') return undefined;
  return { queued, messageId, position: position ?? 1, paused: Boolean(paused) };
}

/** What the user had open when they wrote the message. */
export const getContextLabel = (part: ChatPart): string | undefined =>
  part.type === 'data-context' ? filledText(part.data?.activeTab?.name) : undefined;
