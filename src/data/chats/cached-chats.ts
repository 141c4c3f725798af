import type { InfiniteData, QueryClient, QueryKey } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import type { IGetRecentChatsVo } from '@/api/chat/get-recent-chats';
import { queryKeys } from '@/shell/queries/query-keys';

import { type HistoryList, type HomeChat, toHomeChat } from './home-chat';
import { type CachedHome, mapHomeChats } from '../lists/home-pages';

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

/** The name of a chat as far as the cached lists know it. */
export const chatNameOf = (cache: QueryClient, baseId: string, chatId: string): string =>
  homeChatName(cache, chatId) || cachedHistoryChat(cache, baseId, chatId)?.name || '';

/** A chat as whichever cached list has most of it. */
export function listedChat(cache: QueryClient, baseId: string, chatId: string): HistoryList | undefined {
  const isWanted = ({ id }: { id: string }) => id === chatId;
  const recent = cache.getQueriesData<InfiniteData<IGetRecentChatsVo>>({ queryKey: queryKeys.recentChatsAll });
  const row =
    recent
      .flatMap(([, list]) => list?.pages ?? [])
      .flatMap(({ list }) => list)
      .find(isWanted) ??
    cachedProjects(cache)
      .flatMap(({ chats = [] }) => chats)
      .find(isWanted);
  const chat =
    cachedHistoryChat(cache, baseId, chatId) ??
    (row && toHomeChat(row)) ??
    cache.getQueryData<HomeChat[]>(queryKeys.pinnedChats)?.find(isWanted);
  return chat && { chats: [chat], total: 1 };
}

/** Changes cached lists. Each stays as old as it is, so that the next visit to it reads it again. */
export function changeLists<Lists>(cache: QueryClient, family: QueryKey, change: (lists: Lists) => Lists) {
  for (const query of cache.getQueryCache().findAll({ queryKey: family })) {
    const { data, dataUpdatedAt, isInvalidated } = query.state;
    if (data) cache.setQueryData(query.queryKey, change(data as Lists), { updatedAt: dataUpdatedAt });
    if (isInvalidated) query.invalidate();
  }
}

/** Changes a chat wherever the home lists it. */
export const updateHomeChats = (cache: QueryClient, change: (chat: ChatHistoryItem) => ChatHistoryItem) =>
  changeLists<CachedHome>(cache, queryKeys.spaceHomeAll, (home) => mapHomeChats(home, change));
