import { findPendingAskQuestion } from '@/chat-core/gates/ask-question';
import {
  findPendingCredentialRequest,
  findPendingGoogleSheetPick,
  findPendingIntegrationConnect,
} from '@/chat-core/gates/pending-gate';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

import type { ChatPlace } from './chat-place';

/** What the agent waits for. Picking a sheet may need a connection first, and that one leads back to the chat. */
export function findPendingGates(last: ChatUIMessage | undefined, chat: ChatPlace) {
  const sheetPick = findPendingGoogleSheetPick(last);
  return {
    pendingQuestion: findPendingAskQuestion(last),
    pendingConnect: findPendingIntegrationConnect(last),
    pendingCredential: findPendingCredentialRequest(last),
    pendingGoogleSheetPick: sheetPick && { ...sheetPick, chat },
  };
}
