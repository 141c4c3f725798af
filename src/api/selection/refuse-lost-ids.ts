/**
 * Refuses `recordIds: undefined`. A request can't hold it, and without `recordIds` the server would change every record of
 * the table.
 */
export function refuseLostIds<Body extends { selection: { recordIds?: string[] } }>(body: Body): Body {
  const selection = Object(body.selection);
  if ('recordIds' in selection && selection.recordIds === undefined) {
    throw new Error('recordIds is undefined, and a selection without it would mean every record');
  }
  return body;
}
