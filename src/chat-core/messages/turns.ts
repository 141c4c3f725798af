import type { ChatUIMessage } from './chat-message';

/** A prompt with all that answers it. */
export interface ChatTurn {
  /** The id of the message that opened the turn. */
  key: string;
  messages: ChatUIMessage[];
}

/** How each chat was last grouped, by its first message. */
const groupings = new WeakMap<ChatUIMessage, { messages: ChatUIMessage[]; turns: ChatTurn[] }>();

/**
 * Turns that did not change come back as the same objects: a screen draws only the last one again while its reply
 * streams.
 */
export function groupTurns(messages: ChatUIMessage[]): ChatTurn[] {
  if (!messages.length) return [];
  const last = groupings.get(messages[0]) ?? { messages: [], turns: [] };
  const changed = messages.findIndex((message, index) => message !== last.messages[index]);
  const firstChanged = changed < 0 ? messages.length : changed;

  const turns = [...last.turns];
  let start = last.messages.length;
  // The turn before the first change goes too: what changed may join it.
  while (turns.length && start >= firstChanged) start -= turns.pop()!.messages.length;
  for (const message of messages.slice(start)) {
    if (message.role === 'user' || !turns.length) turns.push({ key: message.id, messages: [message] });
    else turns[turns.length - 1].messages.push(message);
  }
  groupings.set(messages[0], { messages: [...messages], turns: [...turns] });
  return turns;
}

/** The prompt that still waits for the first piece of its reply. */
export function pendingPromptId(messages: ChatUIMessage[], busy: boolean): string | undefined {
  const last = messages.at(-1);
  return busy && last?.role === 'user' ? last.id : undefined;
}

export const lastPromptId = (messages: ChatUIMessage[]): string =>
  messages.findLast(({ role }) => role === 'user')?.id ?? '';
