/*
 * Decides what becomes of a message posted to a chat: it starts a reply, waits in the queue,
 * steers the running reply, or is recognised as one that came before. A started reply plays its
 * script, and its end calls sendNext, which answers the next waiting message, so that one reply
 * runs at a time. While a reply runs, it stays the last entry of the chat's messages, on which the
 * storing of steered messages relies. Stopping pauses the queue until it is resumed or a new
 * prompt starts a reply.
 */
import type { UIMessageChunk } from 'ai';

import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import { getLastTextContent } from '@/api/chat/last-text-content';
import { parseInlineMarkers } from '@/api/chat/markers/parse-inline-markers';
import { QUEUE_ACK_DATA_TYPE } from '@/api/chat/queue-ack';
import { MAX_SEND_QUEUE_SIZE } from '@/api/chat/send-queue';
import { HttpErrorCode } from '@/core/http-error';

import { habits } from '../habits';
import { Refusal } from '../router';
import { type Chat, UNNAMED } from './chats';
import { Reply } from './reply';
import { chooseScript } from './scripts';

export const AGENT_ID = 'aiRobot';

type Events = ReadableStream<UIMessageChunk>;
type Part = { type: string; text?: string };

export interface Post {
  message: { id: string; parts: object[] };
  userId: string;
  isSteering: boolean;
  isRegeneration: boolean;
}

const isRunning = ({ reply }: Chat) => reply !== undefined && !reply.isOver;

const textOf = ({ parts }: Pick<IStoredChatMessage, 'parts'>) => getLastTextContent(parts as Part[]);

/** What the user wrote, on one line and without what is attached to it. */
const wordsOf = (message: IStoredChatMessage) =>
  parseInlineMarkers(textOf(message))
    .map(({ type, value }) => (type === 'text' ? value : ''))
    .join('')
    .replace(/\s+/g, ' ')
    .trim();

/**
 * A text of 41 characters is cut to 40 and gets an ellipsis. Trimming avoids a space before it.
 */
const nameAfter = (words: string) => (words.length > 40 ? `${words.slice(0, 40).trim()}…` : words);

const answerWith = (type: `data-${string}`, data: object): Events =>
  new ReadableStream<UIMessageChunk>({
    start(events) {
      events.enqueue({ type, data });
      events.close();
    },
  });

function announceQueue({ queue, isQueuePaused, reply }: Chat, steering?: string[]) {
  const data = { queuedCount: queue.length, paused: isQueuePaused, steering };
  // The news travels on the stream of the newest reply, so without a reply nobody is told. Being
  // transient, it does not become a part of the message.
  reply?.stream.announce({ type: 'data-queue-changed', data, transient: true });
}

/** Stores messages that the running reply has taken. They stand before that reply, which so stays the last one. */
const storeSteered = ({ messages }: Chat, ...steered: IStoredChatMessage[]) => messages.splice(-1, 0, ...steered);

/**
 * The splice empties the list as it reads it, so a second call stores nothing twice.
 */
const storeRead = (chat: Chat) => storeSteered(chat, ...(chat.unread?.splice(0) ?? []));

function startReply(chat: Chat, prompt: IStoredChatMessage) {
  const reply = new Reply(chat.id, AGENT_ID, () => storeRead(chat));
  chat.reply = reply;
  chat.replies.set(prompt.id, reply);
  chat.messages.push(reply.message);
  chat.lastModifiedTime = reply.message.createdTime;
  const words = wordsOf(prompt);
  // Not awaited, so that the caller can hand out the stream while the script still runs.
  void reply.run(chooseScript(chat, words), words).then(() => {
    // Must come before sendNext, which appends a prompt and a new reply. The steered messages
    // would otherwise land before the wrong reply.
    storeRead(chat);
    chat.lastModifiedTime = new Date().toISOString();
    sendNext(chat);
  });
  return reply;
}

/** Answers the next waiting message, unless something keeps it waiting. */
function sendNext(chat: Chat) {
  if (chat.isQueuePaused || isRunning(chat)) return;
  const prompt = chat.queue.shift();
  if (!prompt) return;
  // The metadata says that the message is queued, which is no longer true once it is sent.
  delete prompt.metadata;
  chat.messages.push(prompt);
  startReply(chat, prompt);
  // Announced after the start, so that it goes out on the stream of the new reply.
  announceQueue(chat);
}

function acknowledge(chat: Chat, messageId: string) {
  // Positions count from 1, and a message that is not in the queue would get 0.
  const position = chat.queue.findIndex(({ id }) => id === messageId) + 1;
  return answerWith(QUEUE_ACK_DATA_TYPE, { queued: true, messageId, position, paused: chat.isQueuePaused });
}

function enqueue(chat: Chat, message: IStoredChatMessage) {
  if (chat.queue.length >= MAX_SEND_QUEUE_SIZE) {
    const localization = { i18nKey: 'httpErrors.chat.sendQueueLimit', context: { max: MAX_SEND_QUEUE_SIZE } };
    throw new Refusal(HttpErrorCode.TOO_MANY_REQUESTS, 'Too many messages are waiting', { localization });
  }
  chat.queue.push({ ...message, metadata: { delivery: { state: 'queued', queuedAt: message.createdTime } } });
  announceQueue(chat);
  return acknowledge(chat, message.id);
}

/** Hands a message to the running reply. */
function steer(chat: Chat, message: IStoredChatMessage) {
  const text = textOf(message);
  const parts = [...message.parts, { type: 'data-steered', data: {} }];
  // The message may have been waiting in the queue, and would be answered a second time if it
  // stayed there.
  chat.queue = chat.queue.filter(({ id }) => id !== message.id);
  if (chat.unread) chat.unread.push({ ...message, parts });
  else storeSteered(chat, { ...message, parts });
  announceQueue(chat, [text]);
  chat.reply?.steer(text);
  return answerWith('data-steer-ack', { steered: true });
}

/** Hands a waiting message to the running reply. False when the message no longer waits, or when no reply runs. */
export function steerQueued(chat: Chat, messageId: string): boolean {
  const waiting = chat.queue.find(({ id }) => id === messageId);
  if (!waiting || !isRunning(chat)) return false;
  // Drops the queued state, which would otherwise be stored with the steered message.
  steer(chat, { ...waiting, metadata: undefined });
  return true;
}

function regenerate(chat: Chat, messageId: string) {
  const index = chat.messages.findIndex(({ id }) => id === messageId);
  if (index < 0) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Message not found');
  // A second request for the same new answer joins the running reply instead of starting another.
  if (isRunning(chat)) return chat.reply!.stream.read();
  if (chat.messages.slice(index + 1).some(({ role }) => role === 'user')) {
    throw new Refusal(HttpErrorCode.CONFLICT, 'More was said since');
  }
  // Cuts off what follows the prompt. With two prompts and two replies, the last prompt has index
  // 2, so three messages stay and the old reply goes.
  chat.messages.length = index + 1;
  return startReply(chat, chat.messages[index]).stream.read();
}

/** Takes a message in and gives the events that answer the post. A message that comes again is not taken twice. */
export function post(chat: Chat, { message: { id, parts }, userId, isSteering, isRegeneration }: Post): Events {
  if (isRegeneration) return regenerate(chat, id);
  const queued = chat.queue.some((message) => message.id === id);
  const earlier = chat.replies.get(id);
  const isTaken = [...chat.messages, ...(chat.unread ?? [])].some((message) => message.id === id);
  // A waiting message that comes again as steering is no repetition: this is how it moves from the
  // queue into the running reply.
  if (habits.again && (isTaken || (queued && !isSteering))) {
    if (habits.again === 'refusal') throw new Refusal(HttpErrorCode.CONFLICT, 'This message exists');
    // Takes the repeated message as a new one: m1 becomes m1-again, and m1-again-again the next
    // time, until the id is unknown.
    return post(chat, { message: { id: `${id}-again`, parts }, userId, isSteering, isRegeneration });
  }
  // Checked before isTaken, because a prompt is among the messages too. What is left for the next
  // line are steered messages, which have no reply of their own.
  if (earlier) return earlier.stream.read();
  if (isTaken) return answerWith('data-steer-ack', { steered: true });

  const message = { id, chatId: chat.id, role: 'user' as const, parts, createdTime: new Date().toISOString() };
  const stored: IStoredChatMessage = { ...message, createdBy: userId };
  // Refused before any change to the chat, so the same message can be posted again later.
  if (/\bno credits?\b/i.test(textOf(stored))) {
    throw new Refusal(HttpErrorCode.CREDIT_LIMIT_EXCEEDED, 'The credits of this space are used up');
  }
  if (isRunning(chat)) {
    if (isSteering) return steer(chat, stored);
    return queued ? acknowledge(chat, id) : enqueue(chat, stored);
  }
  // The message may still wait in a paused queue, from which it is taken because it is answered
  // now.
  chat.queue = chat.queue.filter((waiting) => waiting.id !== id);
  chat.isQueuePaused = false;
  chat.messages.push(stored);
  // A message that consists only of attachments has no words. The chat then stays unnamed, and the
  // next prompt may name it.
  if (chat.name === UNNAMED) chat.name = nameAfter(wordsOf(stored)) || UNNAMED;
  return startReply(chat, stored).stream.read();
}

export function stop(chat: Chat) {
  if (!isRunning(chat)) return;
  // The pause has to be set before the reply stops, because its end calls sendNext, which would
  // start the next message.
  chat.isQueuePaused = true;
  // What the agent has not read is dropped here, so the end of the reply finds nothing to store.
  chat.unread?.splice(0);
  announceQueue(chat);
  chat.reply!.stop();
}

export function removeQueued(chat: Chat, messageId: string) {
  const left = chat.queue.filter(({ id }) => id !== messageId);
  if (left.length === chat.queue.length) throw new Refusal(HttpErrorCode.NOT_FOUND, 'The message waits no more');
  chat.queue = left;
  announceQueue(chat);
}

export function resumeQueue(chat: Chat) {
  chat.isQueuePaused = false;
  announceQueue(chat);
  // Does nothing while a reply runs. The end of that reply then takes up the queue.
  sendNext(chat);
}
