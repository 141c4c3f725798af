import { isActiveGenerationState } from '@/api/chat/generation-state';

import type { ChatPart, ChatUIMessage } from './chat-message';
import { metadataOf } from './metadata';
import { getPartState } from './tool-part';

const generationOf = (message: ChatUIMessage) => metadataOf(message).generation ?? {};

const hasEnded = (status: unknown) => status === 'succeeded' || status === 'failed';

export const isRunningGeneration = (message: ChatUIMessage): boolean => generationOf(message).status === 'running';

/** The message may be resumed, recovered or shown as the live reply. */
export function isActiveGenerationMessage(message: ChatUIMessage): boolean {
  const { status, finalizedAt } = generationOf(message);
  return !finalizedAt && isActiveGenerationState(status);
}

/** The reply's content is final. */
export function isFinalizedGenerationMessage(message: ChatUIMessage): boolean {
  const { status, finalizedAt } = generationOf(message);
  return message.role === 'assistant' && (Boolean(finalizedAt) || hasEnded(status));
}

/** The server has closed the generation. A reply that failed on the device ends without this receipt. */
export const hasReconciledGenerationReceipt = (message: ChatUIMessage): boolean =>
  Boolean(generationOf(message).finalizedAt);

export const hasCompleteFinalizedMetadata = hasReconciledGenerationReceipt;

export const isRecoveringGenerationMessage = (message: ChatUIMessage): boolean =>
  message.role === 'assistant' &&
  !isFinalizedGenerationMessage(message) &&
  generationOf(message).status === 'recovering';

export const isAssistantMessageComplete = (message: ChatUIMessage): boolean =>
  message.role === 'assistant' && !isActiveGenerationMessage(message);

function isInProgress(part: ChatPart): boolean {
  if (part.type === 'text' || part.type === 'reasoning') return part.state === 'streaming';
  const call = part.type.startsWith('tool-') ? getPartState(part) : null;
  return call !== null && !call.isComplete && !call.hasError && !call.isAborted;
}

/** Without the rest of the reply, the user would see it stop in the middle, or nothing of it. */
export const needsVisibleRecovery = (message: ChatUIMessage): boolean =>
  message.role === 'assistant' &&
  isActiveGenerationMessage(message) &&
  (!message.parts?.length || message.parts.some(isInProgress));
