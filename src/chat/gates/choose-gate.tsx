import type { PendingGate } from '@/chat-core/gates/pending-gate';

import { AskQuestionForm } from './ask-question-form';
import { CredentialRequestCard } from './credential-request-card';
import type { GateOutcome } from './gate-outcome';
import { GoogleSheetPickCard } from './google-sheet-pick-card';
import { IntegrationConnectCard } from './integration-connect-card';
import type { ShownSession } from '../session/use-chat-session';
import type { Gate } from '../timeline/gate-presentation';

/** The card to show for what the agent waits for: one at a time, and none that could not be answered. */
export function chooseGate(session: ShownSession, baseId: string): Gate | undefined {
  const { pendingQuestion, pendingConnect, pendingCredential, pendingGoogleSheetPick } = session;
  const { answering = false, answer, resolveGate } = session;
  if (pendingQuestion && answer) {
    return {
      id: `ask:${pendingQuestion.toolCallId}`,
      card: <AskQuestionForm pending={pendingQuestion} submitting={answering} onSubmit={answer} />,
    };
  }
  if (!resolveGate) return undefined;
  const resolve = (gate: PendingGate<unknown>) => async (outcome: GateOutcome) => resolveGate(gate, outcome);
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
