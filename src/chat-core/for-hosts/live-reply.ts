import type { ChatStatus } from 'ai';

import type { ChatUIMessage } from '../messages/chat-message';
import { isActiveGenerationMessage, needsVisibleRecovery } from '../messages/generation-state';
import { isTransportActive } from '../resume/probe-reason';

export interface ActiveMessageRenderState {
  isActiveStreaming: boolean;
  isRecoveringMessage: boolean;
}

interface ActiveMessageOptions {
  message: ChatUIMessage;
  isRecoveringStream: boolean;
  /** The caller counts the message as active. */
  isActiveMessage: boolean;
  isTurnVisiblyActive: boolean;
  status: ChatStatus;
  visibleActiveAssistantMessageId?: string;
}

interface VisibleReplyOptions {
  isTurnVisiblyActive: boolean;
  isRecoveringStream: boolean;
  recoverableActiveMessageId?: string;
}

/** Whether the message is the live reply, and then whether it streams in or waits to be picked up again. */
export function getActiveMessageRenderState(options: ActiveMessageOptions): ActiveMessageRenderState {
  const isLive = options.isTurnVisiblyActive && options.message.id === options.visibleActiveAssistantMessageId;
  const busy = isTransportActive(options.status);
  return { isActiveStreaming: isLive && busy, isRecoveringMessage: isLive && !busy && options.isActiveMessage };
}

/** The id of the reply that shows as the live one. */
export function getVisibleActiveAssistantMessageId(
  messages: ChatUIMessage[],
  { isTurnVisiblyActive, isRecoveringStream, recoverableActiveMessageId }: VisibleReplyOptions,
): string | undefined {
  if (recoverableActiveMessageId) {
    const reply = messages.find(({ id, role }) => id === recoverableActiveMessageId && role === 'assistant');
    const isVisible = reply && (isTurnVisiblyActive || (isRecoveringStream && needsVisibleRecovery(reply)));
    return isVisible ? reply.id : undefined;
  }
  if (!isTurnVisiblyActive) return undefined;
  const last = messages.at(-1);
  const active = messages.findLast((message) => message.role === 'assistant' && isActiveGenerationMessage(message));
  return active?.id ?? (last?.role === 'assistant' ? last.id : undefined);
}
