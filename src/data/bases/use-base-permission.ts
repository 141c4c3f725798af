import { useQuery } from '@tanstack/react-query';

import { getBasePermission } from '@/api/base/get-base-permission';
import { queryKeys } from '@/shell/queries/query-keys';

/** What the user may do in a base. */
export const useBasePermission = (baseId?: string) =>
  useQuery({
    queryKey: queryKeys.basePermission(baseId ?? ''),
    queryFn: async () => (await getBasePermission(baseId!)).data,
    enabled: Boolean(baseId),
    staleTime: 60_000,
  });
