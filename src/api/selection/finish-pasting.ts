import type { IPasteSelectionStreamEvent } from './paste-selection-stream';
import { finishSelection } from './selection-stream';

/** The result has the form in which the paste without progress answers. */
export async function finishPasting(
  ...[request, options]: Parameters<typeof finishSelection<IPasteSelectionStreamEvent>>
) {
  const result = await finishSelection(request, options);
  const { ranges } = result.done.data;
  return { data: ranges ? { ranges } : null, ...result };
}
