import type { ChatUIMessage } from './chat-message';

/** A prompt with all that answers it. */
export interface ChatTurn {
  /** The id of the message that opened the turn. */
  key: string;
  messages: ChatUIMessage[];
}

export function groupTurns(messages: ChatUIMessage[]): ChatTurn[] {
  const turns: ChatTurn[] = [];
  for (const message of messages) {
    if (message.role === 'user' || !turns.length) turns.push({ key: message.id, messages: [message] });
    else turns[turns.length - 1].messages.push(message);
  }
  return turns;
}

/** The prompt that still waits for the first piece of its reply. */
export function pendingPromptId(messages: ChatUIMessage[], busy: boolean): string | undefined {
  const last = messages.at(-1);
  return busy && last?.role === 'user' ? last.id : undefined;
}

export const lastPromptId = (messages: ChatUIMessage[]): string =>
  messages.findLast(({ role }) => role === 'user')?.id ?? '';
