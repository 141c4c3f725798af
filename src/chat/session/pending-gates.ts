import { findPendingAskQuestion } from '@/chat-core/gates/ask-question';
import {
  findPendingCredentialRequest,
  findPendingGoogleSheetPick,
  findPendingIntegrationConnect,
} from '@/chat-core/gates/pending-gate';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { isFinalizedGenerationMessage } from '@/chat-core/messages/generation-state';
import { isToolPart } from '@/chat-core/messages/tool-part';

import type { ChatPlace } from './chat-place';

/** Without the calls that are still being written: half a request can be neither read nor answered. */
const withoutHalves = (message: ChatUIMessage): ChatUIMessage => ({
  ...message,
  parts: message.parts.filter((part) => !isToolPart(part) || part.state !== 'input-streaming'),
});

/**
 * What the agent waits for. The server has taken the answers to `answeredCalls`, though the reply may not tell yet.
 * A reply that has ended waits for nothing, even if it failed amid a request: nobody could answer that any more.
 */
export function findPendingGates(last: ChatUIMessage | undefined, chat: ChatPlace, answeredCalls: string[] = []) {
  const message = last && !isFinalizedGenerationMessage(last) ? withoutHalves(last) : undefined;
  const unlessAnswered = <Gate extends { toolCallId: string }>(gate?: Gate) =>
    gate && answeredCalls.includes(gate.toolCallId) ? undefined : gate;
  const sheetPick = unlessAnswered(findPendingGoogleSheetPick(message));
  return {
    pendingQuestion: unlessAnswered(findPendingAskQuestion(message)),
    pendingConnect: unlessAnswered(findPendingIntegrationConnect(message)),
    pendingCredential: unlessAnswered(findPendingCredentialRequest(message)),
    // The user may have to connect an account before picking a sheet, and the page for that leads back to the chat.
    pendingGoogleSheetPick: sheetPick && { ...sheetPick, chat },
  };
}
