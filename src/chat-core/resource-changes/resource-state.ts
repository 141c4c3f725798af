import type { IResourceOperation } from '@/api/chat/resource-changes';

type Operations = IResourceOperation[];

const isBeginningOrEnd = ({ action }: IResourceOperation) => action === 'create' || action === 'delete';

/** A workflow that was switched off stays so through later edits; that it was switched on is told only at once. */
export function currentWorkflow(operations: Operations): IResourceOperation['workflow'] {
  const latest = operations.at(-1)?.workflow;
  const decisive = operations.findLast((one) => one.workflow?.method || isBeginningOrEnd(one))?.workflow;
  return decisive?.method === 'deactivate' ? { ...latest, method: 'deactivate' } : latest;
}

/** An app that was taken offline stays so through later edits; any other state is told only at once. */
export function currentApp(operations: Operations): IResourceOperation['app'] {
  const latest = operations.at(-1)?.app;
  const decisive = operations.findLast((one) => one.app || isBeginningOrEnd(one))?.app;
  return latest ?? (decisive?.publication === 'unpublished' ? decisive : undefined);
}

export const currentRoutine = (operations: Operations): IResourceOperation['routine'] =>
  operations.findLast((one) => one.routine?.method || isBeginningOrEnd(one))?.routine;
