import type { ChatUIMessage } from '../messages/chat-message';
import { isActiveGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';

export interface InitialResume {
  shouldResume: boolean;
  recoveringMessageId?: string;
}

export const isUnfinishedReply = (message?: ChatUIMessage): message is ChatUIMessage =>
  message?.role === 'assistant' && isActiveGenerationMessage(message);

/** Where the events of a stored reply go on, which knows how many it holds. Any other has to be read from its start. */
export function findResumePoint(stored?: ChatUIMessage): { afterSeq: number; messageId: string } | undefined {
  if (!isUnfinishedReply(stored)) return undefined;
  const { resumeAfterSeq: afterSeq = 0 } = metadataOf(stored).generation ?? {};
  return afterSeq > 0 ? { afterSeq, messageId: stored.id } : undefined;
}

/** Whether a reply may be running in a chat that just opened, told by its last stored message. */
export function resolveInitialResume(last?: ChatUIMessage): InitialResume {
  if (last?.role !== 'assistant') return { shouldResume: last !== undefined };
  return isUnfinishedReply(last) ? { shouldResume: true, recoveringMessageId: last.id } : { shouldResume: false };
}
