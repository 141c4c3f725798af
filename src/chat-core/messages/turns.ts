import type { ChatUIMessage } from './chat-message';

/** A prompt with all that answers it. */
export interface ChatTurn {
  /** The id of the message that opened the turn. */
  key: string;
  messages: ChatUIMessage[];
}

/** Each turn as it was last made, by its first message. */
const made = new WeakMap<ChatUIMessage, ChatTurn>();

/**
 * Turns that did not change come back as the same objects: a screen draws only the last one again while its reply streams,
 * and only the new ones when older messages come in above.
 */
export function groupTurns(messages: ChatUIMessage[]): ChatTurn[] {
  const turns: ChatTurn[] = [];
  for (const message of messages) {
    if (message.role === 'user' || !turns.length) turns.push({ key: message.id, messages: [message] });
    else turns[turns.length - 1].messages.push(message);
  }
  return turns.map((turn) => {
    const [first] = turn.messages;
    const last = made.get(first);
    const isSame =
      last?.messages.length === turn.messages.length &&
      last.messages.every((message, index) => message === turn.messages[index]);
    if (isSame) return last;
    made.set(first, turn);
    return turn;
  });
}

/** The prompt that still waits for the first piece of its reply. */
export function pendingPromptId(messages: ChatUIMessage[], busy: boolean): string | undefined {
  const last = messages.at(-1);
  return busy && last?.role === 'user' ? last.id : undefined;
}

export const lastPromptId = (messages: ChatUIMessage[]): string =>
  messages.findLast(({ role }) => role === 'user')?.id ?? '';
