import type { QueryClient } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { readAgain } from '@/shell/queries/read-again';

/** Reads again what lists the nodes of a base, and completes when the lists on screen are up to date. */
export const invalidateProjectNodes = (cache: QueryClient, baseId: string) =>
  readAgain(cache, queryKeys.baseTree(baseId), queryKeys.appList(baseId), queryKeys.spaceHomeAll);
