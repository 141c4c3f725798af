import { deleteVoSchema, type IDeleteVo } from './delete-selection';
import type { IDeleteSelectionStreamEvent } from './delete-selection-stream';
import { finishSelection } from './selection-stream';

/** Gives the result in the same form as `deleteSelection`, which has no progress. */
export async function finishDeletion(
  ...[request, options]: Parameters<typeof finishSelection<IDeleteSelectionStreamEvent>>
) {
  let data: IDeleteVo | undefined;
  const result = await finishSelection<IDeleteSelectionStreamEvent>(
    { ...request, onDone: (event) => void (data = deleteVoSchema.parse({ ids: event.data.deletedRecordIds })) },
    options,
  );
  return { data: data!, ...result };
}
