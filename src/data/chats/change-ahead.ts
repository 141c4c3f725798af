import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { readAgain } from '@/shell/queries/read-again';

/**
 * Changes cached lists before the server has answered, and gives the way back. Reads under way are stopped: what they
 * bring is from before the change.
 */
export async function changeAhead(cache: QueryClient, families: QueryKey[], change: () => void): Promise<() => void> {
  await Promise.all(families.map((queryKey) => cache.cancelQueries({ queryKey })));
  const before = families.flatMap((queryKey) => cache.getQueriesData({ queryKey }));
  change();
  // A list that is gone by then belonged to an account that has left.
  return () => before.forEach(([queryKey, data]) => cache.setQueryData(queryKey, (held: unknown) => held && data));
}

/**
 * For the moves of one kind, which follow `changeAhead`. Each names a neighbour, which has to stand where the user saw it, so
 * they are made in turn. Before the last one is made, the server's order would take the others back.
 */
export function movesAhead(cache: QueryClient, kind: string, families: QueryKey[]) {
  const mutationKey = [kind];
  return {
    mutationKey,
    onError: (_error: unknown, _move: unknown, undo?: () => void) => undo?.(),
    onSettled: () => (cache.isMutating({ mutationKey }) > 1 ? undefined : readAgain(cache, ...families)),
  };
}
