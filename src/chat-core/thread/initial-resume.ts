import type { ChatUIMessage } from '../messages/chat-message';
import { isActiveGenerationMessage } from '../messages/generation-state';

export interface InitialResume {
  shouldResume: boolean;
  recoveringMessageId?: string;
}

export const isUnfinishedReply = (message?: ChatUIMessage): message is ChatUIMessage =>
  message?.role === 'assistant' && isActiveGenerationMessage(message);

/** Whether a reply may be running in a chat that just opened, told by its last stored message. */
export function resolveInitialResume(last?: ChatUIMessage): InitialResume {
  if (last?.role !== 'assistant') return { shouldResume: last !== undefined };
  return isUnfinishedReply(last) ? { shouldResume: true, recoveringMessageId: last.id } : { shouldResume: false };
}
