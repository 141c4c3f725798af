import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

import { invalidateHome } from '../lists/home-keys';

/**
 * Reads again whatever lists the nodes of a base or names one. Completes when the tree of the base is up to date: the home may
 * take many requests, and nobody has to wait for those.
 */
export const invalidateProjectNodes = (cache: QueryClient, baseId: string) => {
  const { baseTree, tables, appList, apps, appSummaries, routines } = queryKeys;
  const treeIsRead = readAgain(cache, baseTree(baseId));
  void invalidateHome(cache, ...[tables, appList, apps, appSummaries, routines].map((keyOf) => keyOf(baseId)));
  return treeIsRead;
};
