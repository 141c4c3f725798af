import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isActiveGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';

export interface InitialResume {
  shouldResume: boolean;
  recoveringMessageId?: string;
}

export const isUnfinishedReply = (message?: ChatUIMessage): message is ChatUIMessage =>
  message?.role === 'assistant' && isActiveGenerationMessage(message);

/** The part was stored in the middle of its events, and nothing can be added to it without the first of them. */
const isCut = (part: ChatPart) => 'state' in part && (part.state === 'streaming' || part.state === 'input-streaming');

/**
 * Where the events of a stored reply go on, which knows how many it holds. One that ends in half a part is asked for from
 * its start, and so is any other.
 */
export function findResumePoint(stored?: ChatUIMessage): { afterSeq: number; messageId: string } | undefined {
  if (!isUnfinishedReply(stored)) return undefined;
  const { resumeAfterSeq: afterSeq = 0 } = metadataOf(stored).generation ?? {};
  return afterSeq > 0 ? { afterSeq: stored.parts.some(isCut) ? 0 : afterSeq, messageId: stored.id } : undefined;
}

/** Whether a reply may be running in a chat that just opened, told by its last stored message. */
export function resolveInitialResume(last?: ChatUIMessage): InitialResume {
  if (last?.role !== 'assistant') return { shouldResume: last !== undefined };
  return isUnfinishedReply(last) ? { shouldResume: true, recoveringMessageId: last.id } : { shouldResume: false };
}
