import { routineRunIdOfMessage } from '@/api/routine/routine-run-id-of-message';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { groupTurns } from '@/chat-core/messages/turns';

const asItIs = (createdAt: string) => createdAt;

/** When the runs of a routine began, by the turn that has a line above it for that. Empty where the time is unknown. */
export function runDividers(messages: ChatUIMessage[], format = asItIs): Map<string, string> {
  const dividers = new Map<string, string>();
  let currentRun: string | undefined;
  groupTurns(messages).forEach(({ key, messages: [first] }, index) => {
    const run = routineRunIdOfMessage(first.metadata);
    if (!run || run === currentRun) return;
    currentRun = run;
    if (index > 0) dividers.set(key, first.createdAt ? format(first.createdAt) : '');
  });
  return dividers;
}
