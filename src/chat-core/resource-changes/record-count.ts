import {
  resourceOperationActionSchema,
  type IResourceOperation,
  type IResourceOperationAction,
} from '@/api/chat/resource-changes';

export interface RecordCount {
  action: IResourceOperationAction;
  /** Missing when the operations do not tell it. */
  count?: number;
}

/** Several operations may touch the same record, so only complete lists of ids can be added up. */
function countDistinct(operations: IResourceOperation[]): number | undefined {
  const isListed = ({ record }: IResourceOperation) => record?.ids && record.ids.length === record.count;
  if (operations.every(isListed)) return new Set(operations.flatMap(({ record }) => record?.ids ?? [])).size;
  return operations.length === 1 ? operations[0].record?.count : undefined;
}

export const countRecords = (operations: IResourceOperation[]): RecordCount[] =>
  resourceOperationActionSchema.options.flatMap((action) => {
    const same = operations.filter((operation) => operation.resourceType === 'record' && operation.action === action);
    return same.length ? [{ action, count: countDistinct(same) }] : [];
  });
