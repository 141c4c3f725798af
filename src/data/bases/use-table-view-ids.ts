import { useQuery } from '@tanstack/react-query';

import type { ITableListVo } from '@/api/table/get-table-list';
import { getUserLastVisitMap, type IUserLastVisitMapVo } from '@/api/user/last-visit/get-user-last-visit-map';
import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';
import { queryKeys } from '@/shell/queries/query-keys';

import { useBaseTables } from './use-base-tables';

/** The view to open of each table: the one visited last, else the table's default. */
function tableViewIds(
  tables: Pick<ITableListVo[number], 'id' | 'defaultViewId'>[] = [],
  visits: IUserLastVisitMapVo = {},
): Record<string, string> {
  const defaults = tables.map(({ id, defaultViewId }) => [id, defaultViewId]);
  const visited = Object.entries(visits).map(([tableId, { resourceId }]) => [tableId, resourceId]);
  return Object.fromEntries([...defaults, ...visited].filter(([, viewId]) => viewId));
}

export function useTableViewIds(baseId?: string): Record<string, string> {
  const enabled = Boolean(baseId);
  const { data: visits } = useQuery({
    queryKey: queryKeys.tableLastViews(baseId ?? ''),
    queryFn: async () =>
      (await getUserLastVisitMap({ resourceType: LastVisitResourceType.Table, parentResourceId: baseId! })).data,
    enabled,
    staleTime: 30_000,
  });
  const { data: tables } = useBaseTables(baseId ?? '', enabled);
  return tableViewIds(tables, visits);
}
