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
import type { ISession } from '../sessions';
import { addNode, type INode, nodes } from '../workspace';
import { contentOf, fillTable, type ITableNode } from './table-content';
import { findPermittedBase } from '../rights';

const isTable = (node: INode): node is ITableNode => node.resourceType === BaseNodeResourceType.Table;

const listTables = (baseId: string) => nodes.filter(isTable).filter((table) => table.baseId === baseId);

interface ITableCall {
  params: { tableId: string };
  session: ISession;
}

/** The table that a call names in its path, if the caller may do this there. */
export function findTable({ params, session }: ITableCall, action: Action = 'table|read'): ITableNode {
  const table = nodes.filter(isTable).find(({ resourceId }) => resourceId === params.tableId);
  if (!table) throw new Refusal(HttpErrorCode.NOT_FOUND, 'Table not found');
  findPermittedBase({ params: table, session }, action);
  return table;
}

function toTable({ resourceId: id, order, resourceMeta }: ITableNode): ITableVo {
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
    const names = listTables(baseId).map(({ resourceMeta }) => resourceMeta.name);
    const table = addNode({
      baseId,
      resourceType: BaseNodeResourceType.Table,
      resourceMeta: { name: getUniqName(name, names), icon },
      createdBy: call.session.user.me.id,
    }) as ITableNode;
    return { ...toTable(table), ...fillTable(table, call.body) };
  }),

  answer(GetFieldListRoute, (call) => contentOf(findTable(call)).fields),

  answer(GetViewListRoute, (call) => contentOf(findTable(call)).views),
];
