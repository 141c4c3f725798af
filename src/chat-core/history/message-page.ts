import { replaceEqualDeep } from '@tanstack/react-query';

import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';

import { mergeRefreshedMessages, toChatUIMessages } from './merge-messages';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { hasReconciledGenerationReceipt, isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { isUnfinishedReply } from '../thread/initial-resume';
import type { DoorMessage } from '../transport/chat-endpoints';

/** Whether the server has told of a message since a page was asked for: then the page can't know better. */
export type IsNews = (messageId: string) => boolean;

export const hasSucceeded = (message: ChatUIMessage): boolean =>
  isFinalizedGenerationMessage(message) && metadataOf(message).generation?.status !== 'failed';

const idsOf = (messages: ChatUIMessage[]): Set<string> => new Set(messages.map(({ id }) => id));

const isSteered = ({ role, parts }: ChatUIMessage) =>
  role === 'user' && parts.some(({ type }) => type === 'data-steered');

/**
 * What was said into a reply stands before it, so that the reply is the last message while it runs. Where the reply lies before
 * the page, both come with the next one.
 */
export function putSteeredFirst(page: ChatUIMessage[], hasMore = false): ChatUIMessage[] {
  const ordered: ChatUIMessage[] = [];
  const first = page.findIndex((message) => !isSteered(message));
  for (const message of hasMore && page[first]?.role === 'user' ? page.slice(first) : page) {
    const isBehindReply = isSteered(message) && ordered.at(-1)?.role === 'assistant';
    ordered.splice(isBehindReply ? -1 : ordered.length, 0, message);
  }
  return ordered;
}

/** What a page of the server tells was said, in the order in which it is shown. */
export const messagesOf = ({ messages, hasMore }: Pick<IChatMessagesPage, 'messages' | 'hasMore'>): ChatUIMessage[] =>
  putSteeredFirst(toChatUIMessages(messages), hasMore);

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

/** The last turns that the server may not have, after one that it has. */
function findUnsavedTurns(held: ChatUIMessage[]): ChatUIMessage[] {
  const turn = findUnsavedTurn(held);
  return turn.length ? [...findUnsavedTurns(held.slice(0, -turn.length)), ...turn] : [];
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

const isErrorPart = ({ type }: ChatPart) => type === 'data-error';

export const hasError = ({ parts }: ChatUIMessage): boolean => parts.some(isErrorPart);

/** The server has not closed the reply, as far as is known. */
const hasFailedHere = (reply: ChatUIMessage) => hasError(reply) && !hasReconciledGenerationReceipt(reply);

/** The server need not store why a reply failed: that was said while the reply was read. */
function keepError(message: ChatUIMessage, own?: ChatUIMessage): ChatUIMessage {
  const hasLostError = metadataOf(message).generation?.status === 'failed' && !hasError(message);
  const errors = hasLostError ? own?.parts.filter(isErrorPart) : undefined;
  return errors?.length ? { ...message, parts: [...message.parts, ...errors] } : message;
}

/** What was told since the page was asked for stands as it is here: changed, added or gone. */
function bringUpToDate(page: ChatUIMessage[], held: ChatUIMessage[], isNews: IsNews): ChatUIMessage[] {
  const heldById = new Map(held.map((message) => [message.id, message]));
  return page.flatMap((message) => {
    const own = heldById.get(message.id);
    if (isNews(message.id)) return own ?? [];
    return own ? replaceEqualDeep(own, keepError(message, own)) : message;
  });
}

/** The reply that failed here to the last prompt of the page. The server may store none, or list it late. */
function findFailedReply(held: ChatUIMessage[], page: ChatUIMessage[]): ChatUIMessage[] {
  const place = held.findIndex(({ id }) => id === page.at(-1)?.id);
  const [prompt, reply] = held.slice(place, place + 2);
  return place >= 0 && prompt.role === 'user' && reply && hasFailedHere(reply) ? [reply] : [];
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
  const turns = findUnsavedTurns(held);
  const hasGap = hasMore && held.every(({ id }) => !listed.has(id));
  // A prompt whose reply is listed has been saved with it, and so has one that failed before more was said elsewhere.
  const isBehind = (message: ChatUIMessage) =>
    hasMore && message.role === 'assistant' && (listed.has(message.id) || (hasGap && hasError(message)));
  const unsaved = idsOf([
    ...turns.slice(turns.findLastIndex(isBehind) + 1),
    ...(hasGap ? [] : findLateReplies(held, page)),
    ...findFailedReply(held, page),
  ]);
  const joint = hasMore && !isReordered(held, page) ? findJoint(held, start) : start;
  const isOlder = (index: number) => index >= joint && index < start;
  const kept = held.filter(({ id }, index) => listed.has(id) || isNews(id) || unsaved.has(id) || isOlder(index));
  const fresh = bringUpToDate(page, held, isNews);
  const joins = start >= 0 || !hasMore;
  // A turn that the server has yet to list is newer than all that it lists, unless that failed.
  const newest = joins
    ? kept.slice(kept.findLastIndex(({ id }) => listed.has(id)) + 1).filter(({ id }) => unsaved.has(id))
    : kept.filter(({ id }) => !listed.has(id));
  // Where the page has nothing that is held, only what the server has taken is known to be newer.
  const isUnknown = !newest[0]?.createdAt && kept.every(({ id }) => !listed.has(id));
  const last = joins && (isUnknown || newest.some(hasError)) ? [] : newest;
  const others = kept.filter((message) => !last.includes(message));
  return [...mergeRefreshedMessages(others, fresh), ...last];
}

/** Takes over the queue of a page. A message that is still being posted stays, since the server does not know of it yet. */
export function takeQueue(held: ChatUIMessage[], page: ChatUIMessage[], isNews: IsNews): ChatUIMessage[] {
  const listed = idsOf(page);
  const isOwn = ({ id, metadata }: ChatUIMessage) => !listed.has(id) && (metadata?.sending || isNews(id));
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
