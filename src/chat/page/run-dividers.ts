import { routineRunIdOfMessage } from '@/api/routine/routine-run-id-of-message';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { groupTurns } from '@/chat-core/messages/turns';

/** The labels above the turns that begin a run of a routine, by turn. A run whose time is unknown has an empty one. */
export function runDividers(messages: ChatUIMessage[], format: (createdAt: string) => string): Map<string, string> {
  const dividers = new Map<string, string>();
  let currentRun: string | undefined;
  for (const [
    index,
    {
      key,
      messages: [first],
    },
  ] of groupTurns(messages).entries()) {
    const run = routineRunIdOfMessage(first.metadata);
    if (!run || run === currentRun) continue;
    currentRun = run;
    if (index > 0) dividers.set(key, first.createdAt ? format(first.createdAt) : '');
  }
  return dividers;
}
