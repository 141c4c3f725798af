import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { metadataOf } from '../messages/metadata';

/** A message that waits for its turn, as the queue panel shows it. */
export interface QueuedItem {
  id: string;
  text: string;
  textContent: string;
  parts: ChatPart[];
  /** The parts as JSON text. */
  messageParts: string;
  /** In milliseconds since the epoch; 0 when unknown. */
  createdAt: number;
  createdBy?: string;
  /** The device is still posting it. */
  sending?: true;
}

export const isQueuedUserMessage = (message: ChatUIMessage): boolean =>
  message.role === 'user' && metadataOf(message).delivery?.state === 'queued';

export const isSendingQueuedMessage = (message: ChatUIMessage): boolean => metadataOf(message).sending === true;

export function queuedRowToItem(message: ChatUIMessage): QueuedItem {
  const { id, createdBy, parts = [] } = message;
  const text = parts.flatMap((part) => (part.type === 'text' ? [part.text] : [])).join('\n');
  const queuedAt = metadataOf(message).delivery?.queuedAt;
  return {
    id,
    text,
    textContent: text,
    parts,
    messageParts: JSON.stringify(parts),
    createdAt: (typeof queuedAt === 'string' && Date.parse(queuedAt)) || 0,
    createdBy,
    ...(isSendingQueuedMessage(message) && { sending: true }),
  };
}

export const selectQueuedItems = (messages: ChatUIMessage[]): QueuedItem[] => messages.map(queuedRowToItem);

/** Only plain words can be folded into a running reply. */
export const isSteerableParts = (parts: ChatPart[]): boolean =>
  parts.some(({ type }) => type === 'text') &&
  parts.every((part) => part.type === 'text' || (part.type === 'data-context' && !part.data?.selectedElements?.length));
