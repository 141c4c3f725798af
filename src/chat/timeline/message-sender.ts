import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import type { ChatTurn } from '@/chat-core/messages/turns';

export interface Sender {
  name?: string;
  avatar?: string | null;
}

/** The other people of a chat, by user id. */
export type Senders = Readonly<Record<string, Sender>>;

/** A message that was written on this device has no author yet. */
const authorOf = ({ createdBy }: ChatUIMessage, userId?: string) => createdBy ?? userId;

export const isForeign = (message: ChatUIMessage, userId?: string) => authorOf(message, userId) !== userId;

/** Whether the first message of the turn is by the author of the message right before it. */
export function continuesSender({ messages: [prompt] }: ChatTurn, before?: ChatTurn, userId?: string): boolean {
  const last = before?.messages.at(-1);
  return last?.role === 'user' && prompt.role === 'user' && authorOf(last, userId) === authorOf(prompt, userId);
}
