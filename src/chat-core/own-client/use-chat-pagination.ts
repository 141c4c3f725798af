import { useQueryClient } from '@tanstack/react-query';
import { useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';

import { ChatHistory, type ChatPaginationOptions } from '../history/chat-history';

/** The stored messages of a chat, for a host that holds those on screen itself. */
export function useChatPagination(options: ChatPaginationOptions) {
  const cache = useQueryClient();
  const [history, setHistory] = useState(() => new ChatHistory(cache, options));
  if (history.chatId !== options.chatId) setHistory(new ChatHistory(cache, options));
  useLayoutEffect(() => history.update(options));
  useLayoutEffect(() => history.open(), [history]);
  return {
    ...useStore(history.store),
    loadOlderMessages: (before: string) => history.loadOlderMessages(before),
    refreshMessages: history.refreshMessages,
    placeQueued: (message: Parameters<ChatHistory['placeQueued']>[0]) => history.placeQueued(message),
  };
}
