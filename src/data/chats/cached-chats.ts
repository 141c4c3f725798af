import type { QueryClient } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import { queryKeys } from '@/shell/queries/query-keys';

import type { HistoryList, HomeChat } from './home-chat';
import { type CachedHome, mapHomeChats } from '../lists/home-pages';

/** Reads the home again, in every space and on every page. */
export const invalidateHome = (cache: QueryClient) => cache.invalidateQueries({ queryKey: queryKeys.spaceHomeAll });

const cachedProjects = (cache: QueryClient) =>
  cache
    .getQueriesData<CachedHome>({ queryKey: queryKeys.spaceHomeAll })
    .flatMap(([, home]) => home?.pages ?? [])
    .flatMap(({ projects }) => projects);

/** The row of a chat or of the app that it builds, in the cached pages of the home. */
export function cachedHomeRow(cache: QueryClient, chatId: string): { name: string; type?: string } | undefined {
  for (const { chats, apps } of cachedProjects(cache)) {
    const row = chats?.find(({ id }) => id === chatId) ?? apps?.find((app) => app.chatId === chatId);
    if (row) return row;
  }
  return undefined;
}

export const isChatOnHome = (cache: QueryClient, chatId: string): boolean => cachedHomeRow(cache, chatId) !== undefined;

export const homeChatName = (cache: QueryClient, chatId: string): string | undefined =>
  cachedHomeRow(cache, chatId)?.name;

export const cachedHistoryChat = (cache: QueryClient, baseId: string, chatId: string): HomeChat | undefined =>
  cache
    .getQueriesData<HistoryList>({ queryKey: queryKeys.chatHistory(baseId) })
    .flatMap(([, history]) => history?.chats ?? [])
    .find(({ id }) => id === chatId);

/** Changes a chat wherever the home lists it. */
export const updateHomeChats = (cache: QueryClient, change: (chat: ChatHistoryItem) => ChatHistoryItem) =>
  cache.setQueriesData<CachedHome>({ queryKey: queryKeys.spaceHomeAll }, (home) => home && mapHomeChats(home, change));
