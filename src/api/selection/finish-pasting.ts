import type { IPasteSelectionStreamEvent } from './paste-selection-stream';
import { finishSelection } from './selection-stream';

/** Gives the result in the same form as `paste`, which has no progress. */
export async function finishPasting(
  ...[request, options]: Parameters<typeof finishSelection<IPasteSelectionStreamEvent>>
) {
  const result = await finishSelection(request, options);
  const { ranges } = result.done.data;
  return { data: ranges ? { ranges } : null, ...result };
}
