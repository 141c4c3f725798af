import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';

import { mergeRefreshedMessages } from './merge-messages';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import type { DoorMessage } from '../transport/chat-endpoints';

const hasSucceeded = (message: ChatUIMessage): boolean =>
  isFinalizedGenerationMessage(message) && metadataOf(message).generation?.status !== 'failed';

const without = (messages: ChatUIMessage[], others: ChatUIMessage[]): ChatUIMessage[] => {
  const ids = new Set(others.map(({ id }) => id));
  return messages.filter(({ id }) => !ids.has(id));
};

/** Puts the messages of an older page in front, except for those that are held already. */
export function prependMessages(held: ChatUIMessage[], older: ChatUIMessage[]): ChatUIMessage[] {
  const added = without(older, held);
  return added.length ? [...added, ...held] : held;
}

/** The last turn, when the server may not have it: it was not taken yet, and its reply did not get to its end. */
function findUnsavedTurn(held: ChatUIMessage[]): ChatUIMessage[] {
  const turn = held.slice(held.findLastIndex(({ role }) => role === 'user'));
  const isSaved = turn[0]?.role !== 'user' || turn[0].createdAt !== undefined || turn.some(hasSucceeded);
  return isSaved ? [] : turn;
}

/** Only the server tells who wrote a message. */
const wasListed = ({ createdBy }: ChatUIMessage): boolean => createdBy !== undefined;

/**
 * Takes the newest page over into the held messages. When the chat went on elsewhere by more than a page, there is a gap
 * before the new one: what lies behind the gap is let go, to be read page by page again.
 */
export function takeNewestPage(held: ChatUIMessage[], fresh: ChatUIMessage[], hasMore: boolean): ChatUIMessage[] {
  const others = without(held, fresh);
  const start = held.findIndex(({ id }) => id === fresh[0]?.id);
  if (start < 0 && hasMore && held.length) {
    return [...mergeRefreshedMessages(without(held, others), fresh), ...findUnsavedTurn(others)];
  }
  // Another device may have asked for a reply again or cleared the chat.
  const older = hasMore ? held.slice(0, start) : [];
  const gone = without(others, older).filter(wasListed);
  return mergeRefreshedMessages(without(held, gone), fresh);
}

/** A waiting message as the server will list it, marked as still being posted. */
export function toQueuedRow(chatId: string, { id, parts }: DoorMessage & { id: string }): IStoredChatMessage {
  const queuedAt = new Date().toISOString();
  const metadata = { delivery: { state: 'queued' as const, queuedAt }, sending: true };
  return { id, chatId, role: 'user', parts, createdTime: queuedAt, metadata, createdBy: '' };
}

export function withoutSending(row: IStoredChatMessage): IStoredChatMessage {
  return { ...row, metadata: { delivery: row.metadata?.delivery } };
}
