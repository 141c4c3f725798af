import type { IResourceOperation, IResourceOperationAction, IResourceOperationType } from '@/api/chat/resource-changes';

import { lastName, overallAction } from './overall-change';
import { countRecords, type RecordCount } from './record-count';
import { currentApp, currentRoutine, currentWorkflow } from './resource-state';
import { summarizeTableStructure } from './table-structure';

/** Draws a picture of a workflow and changes nothing in it. */
const GENERATE_FLOWCHART = 'automation:generate-flowchart';
/** Switching a workflow on or off shows as its state, and not as a change. */
const ACTIVATE = 'automation:activate';

interface GroupMembers {
  key: string;
  /** "table" for a table together with its fields, views and records. */
  resourceType: IResourceOperationType;
  resourceId?: string;
  baseId: string | null;
  /** Only those that succeeded. */
  operations: IResourceOperation[];
}

/** All that a reply did to one resource, and what it comes to. */
export interface ResourceGroup extends GroupMembers {
  action?: IResourceOperationAction;
  name?: string;
  workflow?: IResourceOperation['workflow'];
  app?: IResourceOperation['app'];
  routine?: IResourceOperation['routine'];
  records: RecordCount[];
  /** One entry for every changed field or view. */
  details: IResourceOperation[];
  /** What the group opens. */
  target?: IResourceOperation;
}

const isPartOfTable = ({ resourceType }: IResourceOperation) =>
  resourceType === 'field' || resourceType === 'view' || resourceType === 'record';

function gatherByResource(operations: IResourceOperation[]): GroupMembers[] {
  const groups = new Map<string, GroupMembers>();
  for (const operation of operations) {
    if (!operation.success) continue;
    const { id, baseId } = operation;
    const tableId = isPartOfTable(operation) ? operation.tableId : undefined;
    const resourceType = tableId ? 'table' : operation.resourceType;
    const resourceId = tableId ?? operation.resourceId;
    const key = `${baseId}:${resourceType}:${resourceId ?? id}`;
    const group = groups.get(key) ?? { key, resourceType, resourceId, baseId, operations: [] };
    groups.set(key, group);
    group.operations.push(operation);
  }
  return [...groups.values()];
}

function summarize(members: GroupMembers): ResourceGroup {
  const { resourceType, resourceId, operations } = members;
  const own = operations.filter((operation) => operation.resourceType === resourceType);
  const changes = own.filter(({ command }) => command !== GENERATE_FLOWCHART);
  const latest = changes.at(-1);
  const edits = changes.filter(({ command }) => command !== ACTIVATE);
  const action = overallAction(edits, latest);
  const table = { ...operations.at(-1)!, resourceType, resourceId, tableId: resourceId, action: 'update' } as const;
  const target = resourceType === 'table' ? table : latest;
  return {
    ...members,
    action,
    name: lastName(own),
    workflow: currentWorkflow(changes),
    app: currentApp(changes),
    routine: currentRoutine(changes),
    records: countRecords(operations),
    details: summarizeTableStructure(operations),
    target: action === 'delete' ? undefined : target,
  };
}

export const groupResourceOperations = (operations: IResourceOperation[]): ResourceGroup[] =>
  gatherByResource(operations)
    .filter((group) => group.operations.some(({ command }) => command !== GENERATE_FLOWCHART))
    .map(summarize);
