import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';

const textLength = (part?: ChatPart): number => (part && 'text' in part ? part.text.length : 0);

function isBehind({ parts }: ChatUIMessage, seen: ChatUIMessage): boolean {
  if (parts.length !== seen.parts.length) return parts.length < seen.parts.length;
  return textLength(parts.at(-1)) < textLength(seen.parts.at(-1));
}

/**
 * A reply that is taken up again begins with less than was there before the break. Nothing that was read of it goes away
 * until it has caught up.
 */
export function keepSeen(messages: ChatUIMessage[], shown: ChatUIMessage[]): ChatUIMessage[] {
  const reply = messages.at(-1);
  if (reply?.role !== 'assistant' || isFinalizedGenerationMessage(reply)) return messages;
  const seen = shown.findLast(({ id }) => id === reply.id);
  return seen && isBehind(reply, seen) ? [...messages.slice(0, -1), { ...reply, parts: seen.parts }] : messages;
}
