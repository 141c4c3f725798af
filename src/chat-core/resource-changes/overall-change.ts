import type { IResourceOperation, IResourceOperationAction } from '@/api/chat/resource-changes';

/** What several operations on one thing come to: created and then edited is created. */
export function overallAction(operations: IResourceOperation[]): IResourceOperationAction | undefined {
  const last = operations.at(-1)?.action;
  if (last === 'delete') return 'delete';
  return operations.some(({ action }) => action === 'create') ? 'create' : last;
}

export const lastName = (operations: IResourceOperation[]) => operations.findLast(({ name }) => name)?.name;
