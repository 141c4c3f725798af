import { isActiveGenerationState } from '@/api/chat/generation-state';

import type { LiveProbe } from './live-probe';

/** The clocks of the server and of the device differ a little. */
const START_MARGIN_MS = 10_000;

const outcomes: { [State in LiveProbe['state']]?: 'done' | 'failed' } = {
  succeeded: 'done',
  completed: 'done',
  failed: 'failed',
};

/** A chat that waited already when it was first seen is no news. */
export const becameWaiting = (previous?: LiveProbe, current?: LiveProbe): boolean =>
  Boolean(previous && !previous.waiting && current?.waiting);

/**
 * How a turn ended, if that is news: it was seen at work before, or this device began it, at `since`, and its end was not
 * seen yet.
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
