import { useQuery } from '@tanstack/react-query';

import { getTableList } from '@/api/table/get-table-list';
import { queryKeys } from '@/shell/queries/query-keys';

export const useBaseTables = (baseId: string, enabled = true) =>
  useQuery({
    queryKey: queryKeys.tables(baseId),
    queryFn: async () => (await getTableList(baseId)).data,
    enabled,
    staleTime: 30_000,
  });
