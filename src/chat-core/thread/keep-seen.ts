import { replaceEqualDeep } from '@tanstack/react-query';

import { isUnfinishedReply } from './initial-resume';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';

const textLength = (part?: ChatPart): number => (part && 'text' in part ? part.text.length : 0);

function isBehind({ parts }: ChatUIMessage, seen: ChatUIMessage): boolean {
  if (parts.length !== seen.parts.length) return parts.length < seen.parts.length;
  return textLength(parts.at(-1)) < textLength(seen.parts.at(-1));
}

/**
 * A reply that is taken up again begins with less than was there before the break, and the stored copy of one that was just
 * stopped may hold less as well. Nothing that was read of it goes away until it has caught up, whatever is said meanwhile.
 */
export function keepSeen(messages: ChatUIMessage[], shown: ChatUIMessage[]): ChatUIMessage[] {
  const mayGrow = (message: ChatUIMessage) =>
    message === messages.at(-1)
      ? message.role === 'assistant' && !isFinalizedGenerationMessage(message)
      : isUnfinishedReply(message);
  if (!messages.some(mayGrow)) return messages;
  return messages.map((reply) => {
    const seen = mayGrow(reply) ? shown.findLast(({ id }) => id === reply.id) : undefined;
    return seen && isBehind(reply, seen) ? replaceEqualDeep(seen, { ...reply, parts: seen.parts }) : reply;
  });
}
