import { useQuery } from '@tanstack/react-query';

import { getFields } from '@/api/field/get-fields';
import { queryKeys } from '@/shell/queries/query-keys';

export const useTableFields = (tableId: string | undefined, enabled = true) =>
  useQuery({
    queryKey: queryKeys.tableFields(tableId ?? ''),
    queryFn: async () => (await getFields(tableId!)).data,
    enabled: enabled && Boolean(tableId),
    staleTime: 30_000,
  });
