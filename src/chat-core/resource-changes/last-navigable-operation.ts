import type { IResourceOperation } from '@/api/chat/resource-changes';

const keyOf = ({ baseId, resourceType, resourceId, tableId }: IResourceOperation) =>
  `${baseId}:${resourceType}:${resourceType === 'record' ? tableId : resourceId}`;

function deletedKeys(deletion: IResourceOperation): string[] {
  const { ids, count } = deletion.record ?? {};
  if (count === 0) return [];
  const key = keyOf(deletion);
  return ids?.length ? ids.map((id) => `${key}:${id}`) : [key];
}

/** The latest change that is accepted and whose resource no later one deleted; it names only records that are left. */
export function lastNavigableOperation(
  operations: IResourceOperation[],
  accepts: (operation: IResourceOperation) => boolean,
): IResourceOperation | undefined {
  const deleted = new Set<string>();
  for (const operation of operations.filter(({ success }) => success).reverse()) {
    if (operation.action === 'delete') {
      deletedKeys(operation).forEach((key) => deleted.add(key));
      continue;
    }
    const key = keyOf(operation);
    const { baseId, tableId } = operation;
    if (deleted.has(key) || (tableId && deleted.has(`${baseId}:table:${tableId}`))) continue;
    const ids = operation.record?.ids ?? [];
    const left = ids.filter((id) => !deleted.has(`${key}:${id}`));
    if ((ids.length && !left.length) || !accepts(operation)) continue;
    return left.length === ids.length ? operation : { ...operation, record: { ...operation.record, ids: left } };
  }
  return undefined;
}
