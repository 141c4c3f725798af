/*
 * Lists and creates the tables of a base, and gives out the fields and views of a single table.
 * Tables are nodes of the workspace, while their content is kept apart and joined to the node only
 * in the answer to a creation. Requests that name a base check the right there; those that name
 * only a table go through findTable, which gets from the table to its base.
 */
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { GetFieldListRoute } from '@/api/field/get-fields';
import { CreateTableRoute } from '@/api/table/create-table';
import { GetTableListRoute } from '@/api/table/get-table-list';
import type { ITableVo } from '@/api/table/table';
import { GetViewListRoute } from '@/api/view/get-view-list';
import type { Action } from '@/core/access/action';
import { HttpErrorCode } from '@/core/http-error';
import { getUniqName } from '@/core/utils/unique-name';

import { answer, Refusal } from '../router';
import type { Session } from '../sessions';
import { addNode, type TreeNode, nodes } from '../workspace';
import { contentOf, fillTable, type TableNode } from './table-content';
import { findPermittedBase } from '../rights';

/**
 * As a type guard it makes filter give TableNode[], so the code below reads table data without
 * casts.
 */
const isTable = (node: TreeNode): node is TableNode => node.resourceType === BaseNodeResourceType.Table;

const listTables = (baseId: string) => nodes.filter(isTable).filter((table) => table.baseId === baseId);

interface TableCall {
  params: { tableId: string };
  session: Session;
}

/** The table that a call names in its path, if the caller may do this there. */
export function findTable({ params, session }: TableCall, action: Action = 'table|read'): TableNode {
  const table = nodes.filter(isTable).find(({ resourceId }) => resourceId === params.tableId);
  if (!table) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Table not found');
  // The node stands in for the path parameters, since it carries the baseId that the check needs.
  // The base is known only once the table is found, so the lookup comes first.
  findPermittedBase({ params: table, session }, action);
  return table;
}

/**
 * The table's id serves as its database name too. Null values become undefined, so JSON leaves
 * those keys out.
 */
function toTable({ resourceId: id, order, resourceMeta }: TableNode): ITableVo {
  const { name, icon, lastModifiedTime, defaultViewId } = resourceMeta;
  return {
    id,
    name,
    dbTableName: id,
    icon: icon ?? undefined,
    order,
    lastModifiedTime: lastModifiedTime ?? undefined,
    defaultViewId: defaultViewId ?? undefined,
  };
}

export const tableAnswers = [
  answer(GetTableListRoute, (call) => listTables(findPermittedBase(call, 'table|read').id).map(toTable)),

  answer(CreateTableRoute, (call) => {
    const { id: baseId } = findPermittedBase(call, 'table|create');
    const { name = 'Table', icon } = call.body;
    // Only names in the same base are compared, so tables in different bases may share a name.
    const names = listTables(baseId).map(({ resourceMeta }) => resourceMeta.name);
    const table = addNode({
      baseId,
      resourceType: BaseNodeResourceType.Table,
      resourceMeta: { name: getUniqName(name, names), icon },
      createdBy: call.session.user.me.id,
    }) as TableNode;
    // The node has to be added before this, because fillTable reads the creator, the time and the
    // default view id from it.
    return { ...toTable(table), ...fillTable(table, call.body) };
  }),

  answer(GetFieldListRoute, (call) => contentOf(findTable(call)).fields),

  answer(GetViewListRoute, (call) => contentOf(findTable(call)).views),
];
