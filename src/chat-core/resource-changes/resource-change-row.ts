import type { IResourceOperation, IResourceOperationAction } from '@/api/chat/resource-changes';

import type { ResourceGroup } from './resource-group';
import { resourceOperationPath } from './resource-operation-path';

/** The order in which counts are shown. */
export const RESOURCE_CHANGE_ORDER: IResourceOperationAction[] = ['create', 'delete', 'import', 'update'];

export interface ResourceChangeStat {
  action: IResourceOperationAction;
  /** How many records or parts were changed. Missing when the operations don't tell. */
  count?: number;
  /** Whether records are counted, or else the resource itself or parts of its structure. */
  records: boolean;
}

export interface TableStructureChange {
  resourceType: 'field' | 'view';
  items: IResourceOperation[];
  stats: ResourceChangeStat[];
}

const PUBLICATIONS = ['published', 'unpublished'] as const;

/** One row of the card of changes. */
export interface ResourceChangeRow extends Pick<
  ResourceGroup,
  'key' | 'resourceType' | 'name' | 'resourceId' | 'baseId' | 'action' | 'target'
> {
  group: ResourceGroup;
  deleted: boolean;
  stats: ResourceChangeStat[];
  /** The changed fields and views of a table. Empty for other resources. */
  structure: TableStructureChange[];
  workflow?: NonNullable<IResourceOperation['workflow']>['method'];
  routine?: NonNullable<IResourceOperation['routine']>['method'];
  publication?: (typeof PUBLICATIONS)[number];
  path?: string;
}

function summarizeStructure({ resourceType, details }: ResourceGroup): TableStructureChange[] {
  if (resourceType !== 'table') return [];
  return (['field', 'view'] as const).flatMap((type) => {
    const items = details.filter((item) => item.resourceType === type);
    const stats = RESOURCE_CHANGE_ORDER.flatMap((action) => {
      const count = items.filter((item) => item.action === action).length;
      return count ? [{ action, count, records: false }] : [];
    });
    return items.length ? [{ resourceType: type, items, stats }] : [];
  });
}

const recordStats = ({ records }: ResourceGroup): ResourceChangeStat[] =>
  RESOURCE_CHANGE_ORDER.flatMap((action) => records.filter((one) => one.action === action)).map((one) => ({
    ...one,
    records: true,
  }));

export function summarizeResourceGroup(group: ResourceGroup): ResourceChangeRow {
  const { key, resourceType, name, resourceId, baseId, action, target, app, records, details } = group;
  const workflow = group.workflow?.method;
  const routine = group.routine?.method;
  const publication = PUBLICATIONS.find((one) => one === app?.publication);
  const isWhole = action === 'delete' || (action === 'create' && !records.length);
  const stats = isWhole ? [{ action, count: 1, records: false }] : recordStats(group);
  const isTold = stats.length || details.length || workflow || routine || publication;
  return {
    key,
    group,
    resourceType,
    name,
    resourceId,
    baseId,
    action,
    deleted: action === 'delete',
    stats: action && !isTold ? [{ action, records: false }] : stats,
    structure: summarizeStructure(group),
    workflow,
    routine,
    publication,
    target,
    path: target && resourceOperationPath(target),
  };
}
