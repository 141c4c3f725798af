import type { AskAnswer } from '@/chat-core/gates/ask-answer';
import type { PendingAskQuestion } from '@/chat-core/gates/ask-question';
import type { ConnectIntegrationInput, PendingGate, RequestCredentialInput } from '@/chat-core/gates/pending-gate';

import { AskQuestionForm } from './ask-question-form';
import { CredentialRequestCard } from './credential-request-card';
import type { GateOutcome } from './gate-outcome';
import { GoogleSheetPickCard, type GoogleSheetPickGate } from './google-sheet-pick-card';
import { IntegrationConnectCard } from './integration-connect-card';
import type { Gate } from '../timeline/gate-presentation';

/** What the agent waits for, and the ways to answer it. */
export interface GateHost {
  baseId?: string;
  pendingQuestion?: PendingAskQuestion;
  /** The answer to the question is on its way. */
  answering?: boolean;
  onAnswer?: (answers: AskAnswer[]) => unknown;
  pendingConnect?: PendingGate<ConnectIntegrationInput>;
  pendingCredential?: PendingGate<RequestCredentialInput>;
  pendingGoogleSheetPick?: GoogleSheetPickGate;
  onResolveGate?: (gate: PendingGate<unknown>, outcome: GateOutcome) => Promise<void>;
}

/** The card to show: one at a time, and none that could not be answered. */
export function chooseGate({ answering = false, onAnswer, onResolveGate, ...pending }: GateHost): Gate | undefined {
  const { baseId, pendingQuestion, pendingConnect, pendingCredential, pendingGoogleSheetPick } = pending;
  if (pendingQuestion && onAnswer) {
    return {
      id: `ask:${pendingQuestion.toolCallId}`,
      card: <AskQuestionForm pending={pendingQuestion} submitting={answering} onSubmit={onAnswer} />,
    };
  }
  if (!onResolveGate) return undefined;
  const resolve = (gate: PendingGate<unknown>) => async (outcome: GateOutcome) => onResolveGate(gate, outcome);
  if (pendingConnect) {
    return {
      id: `connect:${pendingConnect.toolCallId}`,
      card: <IntegrationConnectCard gate={pendingConnect} onResolve={resolve(pendingConnect)} />,
    };
  }
  if (pendingCredential) {
    return {
      id: `credential:${pendingCredential.toolCallId}`,
      card: <CredentialRequestCard gate={pendingCredential} baseId={baseId} onResolve={resolve(pendingCredential)} />,
    };
  }
  if (pendingGoogleSheetPick) {
    return {
      id: `pick:${pendingGoogleSheetPick.toolCallId}`,
      card: <GoogleSheetPickCard gate={pendingGoogleSheetPick} onResolve={resolve(pendingGoogleSheetPick)} />,
    };
  }
  return undefined;
}
