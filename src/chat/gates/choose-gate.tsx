import type { ReactElement } from 'react';

import type { PendingGate } from '@/chat-core/gates/pending-gate';
import type { GateSlot } from '@/chat-core/gates/pinned-parts';

import { AskQuestionForm } from './ask-question-form';
import { CredentialRequestCard } from './credential-request-card';
import type { GateOutcome } from './gate-outcome';
import { GoogleSheetPickCard } from './google-sheet-pick-card';
import { IntegrationConnectCard } from './integration-connect-card';
import type { ShownSession } from '../session/use-chat-session';
import type { Gate } from '../timeline/gate-presentation';

const show = <Pending extends { toolCallId: string }>(
  name: string,
  pending: Pending | undefined,
  draw: (pending: Pending) => ReactElement,
): Gate | undefined => pending && { id: `${name}:${pending.toolCallId}`, card: draw(pending) };

/** The card for what the agent waits for. Only one card shows at a time, and none that the host of the chat can't answer. */
export function chooseGate(session: ShownSession, baseId: string): Gate | undefined {
  const { pendingQuestion, pendingConnect, pendingCredential, pendingGoogleSheetPick } = session;
  const { answering = false, answer, resolveGate } = session;
  const resolve = (gate: PendingGate<unknown>) => async (outcome: GateOutcome) => resolveGate?.(gate, outcome);
  const gates: Record<GateSlot, Gate | undefined> = {
    askQuestion:
      answer &&
      show('ask', pendingQuestion, (pending) => (
        <AskQuestionForm pending={pending} submitting={answering} onSubmit={answer} />
      )),
    integrationConnect:
      resolveGate &&
      show('connect', pendingConnect, (gate) => <IntegrationConnectCard gate={gate} onResolve={resolve(gate)} />),
    credentialRequest:
      resolveGate &&
      show('credential', pendingCredential, (gate) => (
        <CredentialRequestCard gate={gate} baseId={baseId} onResolve={resolve(gate)} />
      )),
    googleSheetPick:
      resolveGate &&
      show('pick', pendingGoogleSheetPick, (gate) => <GoogleSheetPickCard gate={gate} onResolve={resolve(gate)} />),
  };
  return Object.values(gates).find(Boolean);
}
