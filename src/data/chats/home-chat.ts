import type { IChatActivityState } from '@/api/chat/chat-activity-state';
import type { ChatHistoryItem } from '@/api/chat/chat-history-item';
import { ChatType } from '@/api/chat/chat-type';
import type { IRecentChatItem } from '@/api/chat/get-recent-chats';
import type { ISpaceHomeApp } from '@/api/space-home/get-space-home';

import { compareActivity } from './chat-order';

/** A chat, an app or a run of a routine, as every list of the client shows it. */
export interface HomeChat extends ChatHistoryItem {
  isApp: boolean;
  appId?: string;
  isRoutine: boolean;
  /** Missing in a list that belongs to one base. */
  baseId?: string;
  baseName?: string;
  baseIcon?: string;
  pinned: boolean;
  state: IChatActivityState;
  unread: boolean;
  /** The server keeps the state of this chat, and so its word on `unread` counts. */
  serverState: boolean;
}

/** A cached list of one base. */
export interface HistoryList {
  chats: HomeChat[];
  /** How many chats the base has on the server. */
  total: number;
}

/** Old servers don't name the app in the row of its chat: `appIds` has the apps by their chats. */
export function toHomeChat(row: ChatHistoryItem, appIds?: Map<string, string>): HomeChat {
  const isApp = row.type === ChatType.AppGen;
  return {
    ...row,
    isApp,
    appId: isApp ? (row.resourceId ?? appIds?.get(row.id)) : undefined,
    isRoutine: row.type === ChatType.Routine,
    pinned: row.pinned ?? false,
    state: row.state ?? 'idle',
    unread: row.unread ?? false,
    serverState: row.state !== undefined,
  };
}

const listedChats = new WeakMap<ChatHistoryItem, HomeChat>();

/** The same object for the same row each time, so that a row in which nothing has changed need not be drawn again. */
export function listedHomeChat(row: ChatHistoryItem): HomeChat {
  const chat = listedChats.get(row) ?? toHomeChat(row);
  listedChats.set(row, chat);
  return chat;
}

export const toRecentHomeChat = (row: IRecentChatItem): HomeChat => listedHomeChat(row);

const UNWRITTEN = 'app:';

/** An app that was never chatted about has no chat to read, to pin or to delete. */
export const hasChat = ({ id }: HomeChat): boolean => !id.startsWith(UNWRITTEN);

type AppRow = Omit<ISpaceHomeApp, 'chatId'> & { chatId?: string | null };

/** The apps of a base, the latest activity first. */
export const appsToHomeChats = (baseId: string, apps: AppRow[], pinnedIds: ReadonlySet<string>): HomeChat[] =>
  apps
    .map(({ id, name, chatId, createdTime, createdBy, lastModifiedTime }) => ({
      id: chatId || UNWRITTEN + id,
      name,
      type: ChatType.AppGen,
      resourceId: id,
      createdTime,
      createdBy,
      lastModifiedTime,
      isApp: true,
      appId: id,
      isRoutine: false,
      baseId,
      pinned: Boolean(chatId && pinnedIds.has(chatId)),
      state: 'idle' as const,
      unread: false,
      serverState: false,
    }))
    .sort(compareActivity);
