import { getAppList } from '@/api/app/get-app-list';
import { ChatType } from '@/api/chat/chat-type';
import {
  CHAT_HISTORY_MAX_PAGE_SIZE as MAX_PAGE_SIZE,
  ChatHistoryScope,
  getChatHistory,
  type IGetChatHistoryRo,
} from '@/api/chat/get-chat-history';

import { type HistoryList, type HomeChat, toHomeChat } from './home-chat';

export const HISTORY_TYPES = [ChatType.General, ChatType.SandboxAgent, ChatType.AppGen, ChatType.Routine].join();

interface Rows {
  limit?: number;
  offset?: number;
}

/** How many more rows are wanted than these. */
type Missing = (chats: HomeChat[]) => number;

/** A server that is known to list chats by several types. When it answers with an empty list, there are no chats. */
let typedServer: string | undefined;

/** Adds the chats of a further page that the list lacks. */
export function appendHistoryPage(list: HistoryList, page: HistoryList): HistoryList {
  const ids = new Set(list.chats.map(({ id }) => id));
  const added = page.chats.filter(({ id }) => !ids.has(id));
  const chats = added.length ? [...list.chats, ...added] : list.chats;
  return { chats, total: Math.max(page.total, chats.length) };
}

/**
 * Reads on behind what came until nothing is missing, however many rows the server gives at once. A page without a new row is
 * the last one, whatever the total says.
 */
export async function readOn(
  readPage: (rows: Required<Rows>) => Promise<HistoryList>,
  missing: Missing,
  list: HistoryList = { chats: [], total: 0 },
  offset = 0,
): Promise<HistoryList> {
  const page = await readPage({ limit: Math.min(missing(list.chats), MAX_PAGE_SIZE), offset });
  const longer = appendHistoryPage(list, page);
  const next = offset + page.chats.length;
  const isOver = longer.chats.length === list.chats.length || next >= longer.total || missing(longer.chats) <= 0;
  return isOver ? longer : readOn(readPage, missing, longer, next);
}

async function readHistory(baseId: string, filter: IGetChatHistoryRo, { limit, offset }: Rows = {}) {
  const { scope, type } = filter;
  const { data } = await getChatHistory(baseId, type, { scope, limit, offset: offset || undefined });
  return { chats: data.history.map((row) => toHomeChat(row)), total: data.total };
}

async function readAppIds(baseId: string) {
  const { data } = await getAppList(baseId, { skip: 0, take: 100, order: 'desc' });
  return new Map(data.list.flatMap(({ id, chatId }) => (chatId ? [[chatId, id]] : [])));
}

/** For servers that don't know all types of chats: reads the list without a type, and the chats of apps. */
async function readUntypedHistory(baseId: string): Promise<HistoryList> {
  const [untyped, ofApps] = await Promise.all([getChatHistory(baseId), getChatHistory(baseId, ChatType.AppGen)]);
  const appRows = ofApps.data.history;
  const appIds = appRows.length ? await readAppIds(baseId).catch(() => undefined) : undefined;
  const chats = [
    ...untyped.data.history.map((row) => toHomeChat(row)),
    ...appRows.map((row) => toHomeChat({ ...row, type: ChatType.AppGen }, appIds)),
  ];
  return { chats, total: Math.max(chats.length, untyped.data.total + ofApps.data.total) };
}

/** A page of the user's chats of a base. What a server can do is remembered by its address. */
export async function fetchBaseHistory(baseId: string, serverUrl: string, rows?: Rows): Promise<HistoryList> {
  const history = await readHistory(baseId, { type: HISTORY_TYPES }, rows);
  if (history.chats.length) typedServer = serverUrl;
  return typedServer === serverUrl ? history : readUntypedHistory(baseId);
}

/** The user's chats of a base until nothing is missing. An old server gives all that it has at once. */
export const fetchChats = (baseId: string, serverUrl: string, missing: Missing): Promise<HistoryList> =>
  readOn(
    (rows) => fetchBaseHistory(baseId, serverUrl, rows),
    (chats) => (chats.length && typedServer !== serverUrl ? 0 : missing(chats)),
  );

/** Reads on until the chat is among the rows: the server has no call for a single one. Gives that row alone. */
export async function findInHistory(baseId: string, chatId: string, serverUrl: string): Promise<HistoryList> {
  const isWanted = ({ id }: HomeChat) => id === chatId;
  const { chats, total } = await fetchChats(baseId, serverUrl, (read) => (read.some(isWanted) ? 0 : MAX_PAGE_SIZE));
  return { chats: chats.filter(isWanted), total };
}

/** A page of the runs of a base's routines, whoever set them up. */
export const fetchBaseRoutineRuns = (baseId: string, rows?: Rows): Promise<HistoryList> =>
  readHistory(baseId, { type: ChatType.Routine, scope: ChatHistoryScope.Base }, rows);
