import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { knownParts } from '@/api/chat/known-parts';

import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';

/** A page from the device's store may be older than the rule for parts, so it holds here as well. */
export const toChatUIMessages = (stored: IStoredChatMessage[]): ChatUIMessage[] =>
  stored.map(({ id, role, parts, createdTime, metadata, feedback, createdBy }) => ({
    id,
    role,
    parts: knownParts(parts) as ChatUIMessage['parts'],
    createdAt: createdTime,
    metadata,
    feedback: feedback ?? null,
    createdBy,
  }));

/** Keeps the last copy of every message. Without repeated ids the given list itself comes back. */
export function deduplicateMessageSnapshots(messages: ChatUIMessage[]): ChatUIMessage[] {
  const lastCopies = new Map(messages.map(({ id }, index) => [id, index]));
  if (lastCopies.size === messages.length) return messages;
  return messages.filter(({ id }, index) => lastCopies.get(id) === index);
}

/** The stored copy wins, unless it lags behind what was finished or streamed here. */
function chooseCopy(local: ChatUIMessage | undefined, refreshed: ChatUIMessage): ChatUIMessage {
  if (!local) return refreshed;
  const isAhead = isFinalizedGenerationMessage(local) && !isFinalizedGenerationMessage(refreshed);
  const hasMore = local.role === 'assistant' && local.parts.length > 0 && !refreshed.parts.length;
  return isAhead || hasMore ? local : refreshed;
}

/** Takes over the refreshed messages in their order; one that only this device holds stays behind its neighbour. */
export function mergeRefreshedMessages(local: ChatUIMessage[], refreshed: ChatUIMessage[]): ChatUIMessage[] {
  const held = deduplicateMessageSnapshots(local);
  const fresh = deduplicateMessageSnapshots(refreshed);
  if (!held.length) return [...fresh];
  if (!fresh.length) return held;

  const heldById = new Map(held.map((message) => [message.id, message]));
  const freshIds = new Set(fresh.map(({ id }) => id));
  const head: ChatUIMessage[] = [];
  const followers = new Map<string, ChatUIMessage[]>();
  let current = head;
  for (const message of held) {
    if (freshIds.has(message.id)) followers.set(message.id, (current = []));
    else current.push(message);
  }
  const body = fresh.map((message) => [
    chooseCopy(heldById.get(message.id), message),
    ...(followers.get(message.id) ?? []),
  ]);
  return [...head, ...body.flat()];
}
