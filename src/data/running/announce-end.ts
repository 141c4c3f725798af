import type { QueryClient } from '@tanstack/react-query';

import { signedInId } from '@/shell/session/signed-in-id';

import { announceCompletion } from './completion-banner-store';
import type { CompletionEvent } from './completion-event';
import { usePresenceStore } from './presence-store';
import { chatNameOf } from '../chats/cached-chats';
import { refreshChatLists } from '../chats/refresh-chat-lists';

/** The turn whose end is being told. The chat's own screen and the home may both notice it. */
let told: string | undefined;
/** The last turn that ended before the user's eyes. The home may hear of it later, when they have left the chat. */
let seen: string | undefined;

/** Tells the user of a turn that has ended, once the lists know it and the chat's latest name. */
export function announceEnd(cache: QueryClient, event: CompletionEvent): void {
  const { baseId, chatId, turnId } = event;
  if (turnId && turnId === told) return;
  told = turnId;
  const userId = signedInId();
  const isOnScreen = usePresenceStore.getState().chatId === chatId;
  if (isOnScreen) seen = turnId;
  // Whoever leaves the chat while the lists are read knows of it.
  const isNews = !isOnScreen && (!turnId || turnId !== seen);
  void refreshChatLists(cache, baseId).then(() => {
    if (turnId === told) told = undefined;
    if (!isNews || userId !== signedInId()) return;
    announceCompletion({ ...event, name: chatNameOf(cache, baseId, chatId) || event.name });
  });
}
