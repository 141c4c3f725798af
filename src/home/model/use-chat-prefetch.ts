import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

import { getChatMessages } from '@/api/chat/get-chat-messages';
import { hasChat, type HomeChat } from '@/data/chats/home-chat';
import { HISTORY_CACHE_MS, MESSAGE_PAGE_SIZE } from '@/data/chats/message-pages';
import { queryKeys } from '@/shell/queries/query-keys';

import type { BaseRef, ChatTarget } from './home-model';

const PREFETCH_DELAY_MS = 800;

/**
 * Gives a function that reads the newest messages of a chat before it opens. For the `likely` chats this is done
 * without being asked, once the home has settled.
 */
export function useChatPrefetch(likely: ChatTarget[]) {
  const cache = useQueryClient();
  const prefetchChat = ({ id: baseId }: BaseRef, chat: HomeChat) => {
    if (!hasChat(chat)) return;
    void cache.prefetchQuery({
      queryKey: queryKeys.chatMessages(baseId, chat.id),
      queryFn: async () => (await getChatMessages(baseId, chat.id, { limit: MESSAGE_PAGE_SIZE })).data,
      staleTime: 5000,
      gcTime: HISTORY_CACHE_MS,
    });
  };

  const warmUp = useEffectEvent(() => likely.forEach(({ base, chat }) => prefetchChat(base, chat)));
  const likelyIds = likely.map(({ chat }) => chat.id).join('|');
  useEffect(() => {
    if (!likelyIds) return;
    const timer = setTimeout(() => warmUp(), PREFETCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [likelyIds]);

  return prefetchChat;
}
