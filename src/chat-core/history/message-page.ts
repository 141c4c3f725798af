import { replaceEqualDeep } from '@tanstack/react-query';

import { mergeRefreshedMessages } from './merge-messages';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { isUnfinishedReply } from '../thread/initial-resume';
import type { DoorMessage } from '../transport/chat-endpoints';

/** Whether the server has told of a message since a page was asked for: then the page can't know better. */
export type IsNews = (messageId: string) => boolean;

export const hasSucceeded = (message: ChatUIMessage): boolean =>
  isFinalizedGenerationMessage(message) && metadataOf(message).generation?.status !== 'failed';

const idsOf = (messages: ChatUIMessage[]): Set<string> => new Set(messages.map(({ id }) => id));

/** Puts the messages of an older page in front, except for those that are held already. */
export function prependMessages(held: ChatUIMessage[], older: ChatUIMessage[]): ChatUIMessage[] {
  const ids = idsOf(held);
  const added = older.filter(({ id }) => !ids.has(id));
  return added.length ? [...added, ...held] : held;
}

/** The last turn, when the server may not have it: it never listed it, and its reply did not get to its end. */
export function findUnsavedTurn(held: ChatUIMessage[]): ChatUIMessage[] {
  const turn = held.slice(held.findLastIndex(({ role }) => role === 'user'));
  const isSaved = turn[0]?.role !== 'user' || turn[0].createdBy !== undefined || turn.some(hasSucceeded);
  return isSaved ? [] : turn;
}

/** The reply was read to its end on this device, and no page has told of that end yet. */
export const isUnconfirmed = (message: ChatUIMessage): boolean => !message.createdAt && hasSucceeded(message);

/** The finished replies that the page ends before, with their prompts: the server may have them and list them late. */
export function findLateReplies(held: ChatUIMessage[], page: ChatUIMessage[]): ChatUIMessage[] {
  const listed = idsOf(page);
  const unlisted = held.slice(held.findLastIndex(({ id }) => listed.has(id)) + 1);
  const first = Math.max(0, unlisted.findIndex(isUnconfirmed));
  const start = unlisted.slice(0, first).findLastIndex(({ role }) => role === 'assistant') + 1;
  return unlisted.slice(start, unlisted.findLastIndex(isUnconfirmed) + 1);
}

/** What was told since the page was asked for stands as it is here: changed, added or gone. */
function bringUpToDate(page: ChatUIMessage[], held: ChatUIMessage[], isNews: IsNews): ChatUIMessage[] {
  const heldById = new Map(held.map((message) => [message.id, message]));
  return page.flatMap((message) => {
    const own = heldById.get(message.id);
    if (isNews(message.id)) return own ?? [];
    return own ? replaceEqualDeep(own, message) : message;
  });
}

/** Whether the page orders messages otherwise than they are held: one of the two is wrong. */
export function isReordered(held: ChatUIMessage[], page: ChatUIMessage[]): boolean {
  const places = page.map(({ id }) => held.findIndex((message) => message.id === id)).filter((place) => place >= 0);
  return places.some((place, index) => place < places[index - 1]);
}

/** The server took the message and never listed it: what was said elsewhere before it is not known. */
const isUnlisted = ({ createdAt, createdBy }: ChatUIMessage) => createdAt !== undefined && createdBy === undefined;

/** Where the messages that join the one at `start` without a doubt begin. */
function findJoint(held: ChatUIMessage[], start: number): number {
  if (start < 0) return start;
  const [former, first] = [held[start - 1], held[start]];
  // Before a message that is still being sent, more may have been said elsewhere.
  const isBeingSent = first.role === 'user' && !first.createdAt && former?.createdAt;
  // What is said into a reply stands before it. One that was never read to its end has to be read again.
  if (isBeingSent || isUnlisted(first) || isUnfinishedReply(first)) return start;
  return held.slice(0, start).findLastIndex((message) => isUnlisted(message) || isUnfinishedReply(message)) + 1;
}

/**
 * Takes the newest page over into the held messages. When the chat went on elsewhere by more than a page, there is a gap
 * before the new one: what lies behind the gap is let go, to be read page by page again.
 */
export function takeNewestPage(
  held: ChatUIMessage[],
  page: ChatUIMessage[],
  hasMore: boolean,
  isNews: IsNews,
): ChatUIMessage[] {
  const start = held.findIndex(({ id }) => id === page[0]?.id);
  const listed = idsOf(page);
  const turn = findUnsavedTurn(held);
  // A prompt whose reply is listed has been saved with it: it lies before the page.
  const isBehind = hasMore && turn.slice(1).some(({ id }) => listed.has(id));
  const hasGap = hasMore && held.every(({ id }) => !listed.has(id));
  const unsaved = idsOf([...(isBehind ? [] : turn), ...(hasGap ? [] : findLateReplies(held, page))]);
  const joint = hasMore && !isReordered(held, page) ? findJoint(held, start) : start;
  const isOlder = (index: number) => index >= joint && index < start;
  const kept = held.filter(({ id }, index) => listed.has(id) || isNews(id) || unsaved.has(id) || isOlder(index));
  const fresh = bringUpToDate(page, held, isNews);
  if (start >= 0 || !hasMore) return mergeRefreshedMessages(kept, fresh);
  const others = kept.filter(({ id }) => !listed.has(id));
  return [
    ...mergeRefreshedMessages(
      kept.filter(({ id }) => listed.has(id)),
      fresh,
    ),
    ...others,
  ];
}

/**
 * Takes over the queue of a page. A message that is still being posted stays, since the server does not know of it yet, and so
 * does one that the server may list late.
 */
export function takeQueue(
  held: ChatUIMessage[],
  page: ChatUIMessage[],
  isNews: IsNews,
  mayComeLate: (messageId: string) => boolean,
): ChatUIMessage[] {
  const listed = idsOf(page);
  const isOwn = ({ id, metadata }: ChatUIMessage) =>
    !listed.has(id) && (metadata?.sending || isNews(id) || mayComeLate(id));
  return [...bringUpToDate(page, held, isNews), ...held.filter(isOwn)];
}

/** A waiting message as the server will list it, marked as still being posted. */
export function toQueuedRow({ id, parts }: DoorMessage & { id: string }): ChatUIMessage {
  const queuedAt = new Date().toISOString();
  return {
    id,
    role: 'user',
    parts,
    createdAt: queuedAt,
    metadata: { delivery: { state: 'queued', queuedAt }, sending: true },
  };
}
