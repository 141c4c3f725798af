import type { IClearSelectionStreamEvent } from './clear-selection-stream';
import { finishSelection } from './selection-stream';

export async function finishClearing(
  ...[request, options]: Parameters<typeof finishSelection<IClearSelectionStreamEvent>>
) {
  return { data: null, ...(await finishSelection(request, options)) };
}
