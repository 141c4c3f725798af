import { isActiveGenerationState } from '@/api/chat/generation-state';

import type { LiveProbe } from './live-probe';

/** The clocks of the server and of this device may differ by this much. */
const START_MARGIN_MS = 10_000;

const outcomes: { [State in LiveProbe['state']]?: 'done' | 'failed' } = {
  succeeded: 'done',
  completed: 'done',
  failed: 'failed',
};

/** Whether a chat has begun to wait for the user. If it already waited when the client first asked, that is no news. */
export const becameWaiting = (previous?: LiveProbe, current?: LiveProbe): boolean =>
  Boolean(previous && !previous.waiting && current?.waiting);

/**
 * How a turn has ended, if that is news to the user: either the turn was seen at work before, or it began on this
 * device (at `since`) and its end hasn't been seen yet.
 */
export function settledOutcome(
  previous?: LiveProbe,
  current?: LiveProbe,
  since?: number,
): 'done' | 'failed' | undefined {
  const outcome = current && outcomes[current.state];
  if (!outcome) return undefined;
  const startedHere = since !== undefined;
  const isOlderTurn = startedHere && Date.parse(current.updatedAt ?? '') < since - START_MARGIN_MS;
  if (isOlderTurn) return undefined;
  const wasSeen = Boolean(previous?.messageId) && previous?.messageId === current.messageId;
  return isActiveGenerationState(previous?.state) || (startedHere && !wasSeen) ? outcome : undefined;
}
