import { Hono, type MiddlewareHandler } from 'hono';

import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';

import { atStart } from './at-start';
import type { Chat } from './chat/chats';
import { findSession } from './sessions';
import { wait } from './wait';

/** What another server may do that keeps to the same contracts: no client may lean on the opposite. */
export interface Habits {
  /** What is read besides chats, such as a routine or a list of members, tells of a change so many milliseconds later. */
  trailMs?: number;
  /** The list of messages tells of a change so many milliseconds later. */
  lagMs?: number;
  /** A message that is said again under its id gets a second reply, or is refused. Otherwise it gets the reply that it has. */
  again?: 'second turn' | 'refusal';
  /** What was said into a reply is listed behind that reply, for it is younger. */
  listsSteeredLast?: boolean;
  /** Why a reply failed is told once, and not stored. */
  forgetsErrors?: boolean;
  /** The stored copy of a running reply may end in half a part. */
  storesHalfParts?: boolean;
  /** The address of a file ends so many milliseconds after the server has given it. */
  filesEndMs?: number;
  /** Replies have events that no client knows yet. */
  hasNewEvents?: boolean;
}

type Listed = Pick<Chat, 'messages' | 'queue'>;

/** The looks of a chat, the newest last. Their age is counted in steps, for somebody may set the clock. */
interface Past {
  step: number;
  looks: (Listed & { since: number })[];
}

const STEP_MS = 50;

export let habits: Habits = {};
/** Of the chats that somebody has asked for since the habits were chosen. */
let pasts = new Map<Chat, Past>();
/** What has been read since then, by session and address. */
let reads = new Map<string, Request>();
/** The answers to all that from before each change that they still lack, the oldest first. */
let olds = new Set<Map<string, Response>>();

export function takeUp(others: Habits): void {
  habits = others;
  pasts = new Map();
  reads = new Map();
  olds = new Set();
}
atStart(() => takeUp({}));

/** Holds up no test that leaves a habit on: such a timer lets the process end. */
const rest = () =>
  new Promise<void>((resolve) => void (setTimeout(resolve, STEP_MS) as Partial<NodeJS.Timeout>).unref?.());

async function follow(chat: Chat, past: Past) {
  let seen = '';
  for (const current = pasts; current === pasts; await rest()) {
    const { messages, queue } = chat;
    const last = messages.at(-1);
    const now = JSON.stringify([messages.length, queue.length, last?.id, last?.parts.length, last?.metadata]);
    past.step += 1;
    if (now !== seen) past.looks.push({ since: past.step, ...structuredClone({ messages, queue }) });
    seen = now;
  }
}

function recall(chat: Chat, lagMs: number): Listed {
  const past = pasts.get(chat) ?? { step: 0, looks: [] };
  if (!pasts.has(chat)) {
    pasts.set(chat, past);
    void follow(chat, past);
  }
  return past.looks.findLast(({ since }) => since <= past.step - lagMs / STEP_MS) ?? past.looks[0];
}

/** By time, what was said into a reply stands behind the beginning of that. */
function putSteeredLast(messages: IStoredChatMessage[]): IStoredChatMessage[] {
  const isSteered = ({ parts }: IStoredChatMessage) =>
    (parts as { type: string }[]).some(({ type }) => type === 'data-steered');
  const listed: IStoredChatMessage[] = [];
  const steered: IStoredChatMessage[] = [];
  for (const message of messages) {
    if (isSteered(message)) steered.push(message);
    else if (message.role === 'user') listed.push(...steered.splice(0), message);
    else listed.push(message, ...steered.splice(0));
  }
  return [...listed, ...steered];
}

const withoutErrors = (message: IStoredChatMessage): IStoredChatMessage => ({
  ...message,
  parts: (message.parts as { type: string }[]).filter(({ type }) => type !== 'data-error'),
});

/** A chat as the list of its messages tells of it. */
export function listChat(chat: Chat): Listed {
  const { lagMs, listsSteeredLast, forgetsErrors, storesHalfParts } = habits;
  let { messages, queue } = lagMs ? recall(chat, lagMs) : chat;
  const { reply } = chat;
  if (storesHalfParts && reply && !reply.isOver) {
    messages = messages.map((message) => (message.id === reply.message.id ? reply.withHalfPart() : message));
  }
  if (forgetsErrors) messages = messages.map(withoutErrors);
  if (listsSteeredLast) messages = putSteeredLast(messages);
  return { messages, queue };
}

/** The paths that neither trail a change nor count as one: chats and their replies, signing in, and what all may read. */
const AT_ONCE = /\/auth\/|\/(setting\/public|deploy\/status|messages|chat(\/cht\w+)?(\/stream)?)$/;

/** Lets what is read from `api` trail each change. A change that answers with a stream lasts until the end of that. */
export const trailChanges =
  (api: Hono): MiddlewareHandler =>
  async (context, next) => {
    const { trailMs } = habits;
    const { method, path, url, raw } = context.req;
    if (!trailMs || AT_ONCE.test(path)) return next();
    if (method === 'GET') {
      const key = `${findSession(context)?.id} ${url}`;
      reads.set(key, raw);
      const old = [...olds].find((answers) => answers.has(key));
      return old ? old.get(key)!.clone() : next();
    }
    const old = new Map<string, Response>();
    await Promise.all([...reads].map(async ([key, request]) => old.set(key, await api.fetch(request))));
    olds.add(old);
    await next();
    const { res } = context;
    void res
      .clone()
      .text()
      .catch(() => {})
      .then(() => wait(res.ok ? trailMs : 0))
      .then(() => olds.delete(old));
  };

/** Lets browser tests, and whoever tries the client by hand, choose the habits. */
export const habitSwitch = new Hono().put('/demo/habits', async (context) => {
  takeUp(await context.req.json<Habits>());
  return context.body(null, 204);
});
