import type { IResourceOperation } from '@/api/chat/resource-changes';

import { lastName, overallAction } from './overall-change';

/** One entry for every changed field and view: its last operation, told as what all of them come to. */
export function summarizeTableStructure(operations: IResourceOperation[]): IResourceOperation[] {
  const items = new Map<string, IResourceOperation[]>();
  for (const operation of operations) {
    const { id, resourceType, resourceId = id } = operation;
    if (resourceType !== 'field' && resourceType !== 'view') continue;
    const key = `${resourceType}:${resourceId}`;
    items.set(key, [...(items.get(key) ?? []), operation]);
  }
  return [...items.values()].map((changes) => {
    const last = changes[changes.length - 1];
    return { ...last, name: lastName(changes), action: overallAction(changes) ?? last.action };
  });
}
