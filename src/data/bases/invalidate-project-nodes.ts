import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';

import { invalidateHome } from '../lists/home-keys';

/** Reads again whatever lists the nodes of a base or names one, and completes when what is on screen is up to date. */
export const invalidateProjectNodes = (cache: QueryClient, baseId: string) => {
  const { baseTree, tables, appList, apps, appSummaries, routines } = queryKeys;
  return invalidateHome(
    cache,
    ...[baseTree, tables, appList, apps, appSummaries, routines].map((keyOf) => keyOf(baseId)),
  );
};
