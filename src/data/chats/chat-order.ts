import type { HomeChat } from './home-chat';
import { type OrderAnchor, reorderBases } from '../lists/order-anchor';

type Row = Pick<HomeChat, 'id' | 'order' | 'createdTime' | 'lastModifiedTime'>;

export const activityTime = ({ lastModifiedTime, createdTime }: Row) => lastModifiedTime ?? createdTime;

/** The latest first. ISO times are ordered as texts. */
export function compareActivity(a: Row, b: Row): number {
  const [timeA, timeB] = [activityTime(a), activityTime(b)];
  return timeA === timeB ? 0 : timeA > timeB ? -1 : 1;
}

const NEVER_PLACED = -Infinity;

/** The server's own order: chats that nobody placed by hand lead, the latest activity first. */
export const sortChats = <Chat extends Row>(chats: Chat[]): Chat[] =>
  [...chats].sort((a, b) => (a.order ?? NEVER_PLACED) - (b.order ?? NEVER_PLACED) || compareActivity(a, b));

/** What asks for the user's attention ranks lowest, and is shown first. */
export function chatStateRank({ state, unread }: HomeChat): number {
  if (state === 'waiting_input') return 0;
  if (state === 'failed') return 1;
  return unread ? 2 : 3;
}

export const sortByChatState = (chats: HomeChat[]): HomeChat[] =>
  [...chats].sort((a, b) => chatStateRank(a) - chatStateRank(b));

/** Puts a chat beside another, after which every chat of the list has its place by hand. */
export function placeChat<Chat extends Row>(
  chats: Chat[],
  chatId: string,
  anchorId: string,
  position: OrderAnchor['position'],
): Chat[] {
  const isListed = (id: string) => chats.some((chat) => chat.id === id);
  if (chatId === anchorId || !isListed(chatId) || !isListed(anchorId)) return [...chats];
  return reorderBases(chats, chatId, anchorId, position).map((chat, index) => ({ ...chat, order: index + 1 }));
}
