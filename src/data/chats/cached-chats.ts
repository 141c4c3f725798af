import type { InfiniteData, QueryClient } from '@tanstack/react-query';

import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import { CHAT_HISTORY_MAX_PAGE_SIZE } from '@/api/chat/get-chat-history';
import type { IGetRecentChatsVo } from '@/api/chat/get-recent-chats';
import { queryKeys } from '@/shell/queries/query-keys';

import type { FoundChat } from './base-history';
import { type HistoryList, type HomeChat, toHomeChat } from './home-chat';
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

/** The row of a chat in the lists that reach beyond one base. */
function cachedRow(cache: QueryClient, chatId: string): ChatHistoryItem | undefined {
  const recent = cache.getQueriesData<InfiniteData<IGetRecentChatsVo>>({ queryKey: queryKeys.recentChatsAll });
  const rows = recent.flatMap(([, data]) => data?.pages ?? []).flatMap(({ list }) => list);
  return [...rows, ...cachedProjects(cache).flatMap(({ chats = [] }) => chats)].find(({ id }) => id === chatId);
}

/** A chat as the list has it that tells most of it. Of the finds of a search, their place is known too. */
export function listedChat(cache: QueryClient, baseId: string, chatId: string): FoundChat | undefined {
  const isWanted = ({ id }: HomeChat) => id === chatId;
  const found = cache.getQueryData<HistoryList>(queryKeys.foundChats(baseId, 'all'))?.chats ?? [];
  const place = found.findIndex(isWanted);
  if (place >= 0) return { chats: [found[place]], total: 1, offset: place - (place % CHAT_HISTORY_MAX_PAGE_SIZE) };
  const row = cachedRow(cache, chatId);
  const chat =
    cachedHistoryChat(cache, baseId, chatId) ??
    (row && toHomeChat(row)) ??
    cache.getQueryData<HomeChat[]>(queryKeys.pinnedChats)?.find(isWanted);
  return chat && { chats: [chat], total: 1, offset: 0 };
}

/**
 * Brings the finds of a search, and an open chat, in line with what the user did: they are too many to be read again with
 * the lists. Without a change the chat is gone.
 */
export function changeFoundChat(cache: QueryClient, baseId: string, chatId: string, change?: Partial<HomeChat>) {
  const edit = <List extends HistoryList>(list?: List) =>
    list && {
      ...list,
      chats: list.chats.flatMap((chat) => (chat.id !== chatId ? chat : change ? { ...chat, ...change } : [])),
    };
  cache.setQueriesData<HistoryList>({ queryKey: queryKeys.foundChatsAll }, edit);
  cache.setQueryData<FoundChat>(queryKeys.chatRow(baseId, chatId), edit);
}

/** Changes a chat wherever the home lists it. */
export const updateHomeChats = (cache: QueryClient, change: (chat: ChatHistoryItem) => ChatHistoryItem) =>
  cache.setQueriesData<CachedHome>({ queryKey: queryKeys.spaceHomeAll }, (home) => home && mapHomeChats(home, change));
