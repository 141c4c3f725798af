import { useQuery } from '@tanstack/react-query';

import { getBaseNodeTree } from '@/api/base-node/get-base-node-tree';
import { queryKeys } from '@/shell/queries/query-keys';

/** The tables, apps, workflows, routines, dashboards and folders of a base. */
export const useBaseTree = (baseId?: string) =>
  useQuery({
    queryKey: queryKeys.baseTree(baseId ?? ''),
    queryFn: async () => (await getBaseNodeTree(baseId!)).data,
    enabled: Boolean(baseId),
    staleTime: 30_000,
  });
