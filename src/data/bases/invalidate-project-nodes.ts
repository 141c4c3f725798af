import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';

import { invalidateHome } from '../lists/home-keys';

/** Reads again what lists the nodes of a base, and completes when the lists on screen are up to date. */
export const invalidateProjectNodes = (cache: QueryClient, baseId: string) =>
  invalidateHome(cache, queryKeys.baseTree(baseId), queryKeys.appList(baseId));
