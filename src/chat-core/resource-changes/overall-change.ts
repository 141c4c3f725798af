import type { IResourceOperation, IResourceOperationAction } from '@/api/chat/resource-changes';

/** What several operations on one thing come to: created and then edited is created. `latest` need not be one of them. */
export function overallAction(
  operations: IResourceOperation[],
  latest = operations.at(-1),
): IResourceOperationAction | undefined {
  if (latest?.action === 'delete') return 'delete';
  return operations.some(({ action }) => action === 'create') ? 'create' : operations.at(-1)?.action;
}

export const lastName = (operations: IResourceOperation[]) => operations.findLast(({ name }) => name)?.name;
