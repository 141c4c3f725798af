import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';

/** Reads again what lists the nodes of a base, and completes when the lists on screen are up to date. */
export async function invalidateProjectNodes(cache: QueryClient, baseId: string): Promise<void> {
  const keys = [queryKeys.baseTree(baseId), queryKeys.appList(baseId), queryKeys.spaceHomeAll];
  await Promise.all(keys.map((queryKey) => cache.invalidateQueries({ queryKey })));
}
