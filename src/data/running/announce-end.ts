import type { QueryClient } from '@tanstack/react-query';

import { sessionSignal } from '@/shell/session/session-signal';

import { announceCompletion } from './completion-banner-store';
import type { CompletionEvent } from './completion-event';
import { usePresenceStore } from './presence-store';
import { chatNameOf } from '../chats/cached-chats';
import { refreshChatLists } from '../chats/refresh-chat-lists';

/** By chat, the end that was told of last. The chat's own screen and the home both notice it, the home often later. */
const told = new Map<string, string>();

/**
 * Tells the user of a turn that has ended, once the lists know it and the chat's latest name. With `isKnown`, only the lists hear
 * of it.
 */
export function announceEnd(cache: QueryClient, event: CompletionEvent, isKnown = false): void {
  const { baseId, chatId, turnId, outcome } = event;
  const end = `${turnId} ${outcome}`;
  if (turnId && told.get(chatId) === end) return;
  told.set(chatId, end);
  const session = sessionSignal();
  // Whoever leaves the chat while the lists are read knows of it.
  const isSeen = isKnown || usePresenceStore.getState().chatId === chatId;
  void refreshChatLists(cache, baseId).then(() => {
    if (isSeen || session.aborted) return;
    announceCompletion({ ...event, name: chatNameOf(cache, baseId, chatId) || event.name });
  });
}
