import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { readAgain, readLater } from '@/shell/queries/read-again';

/**
 * Changes cached lists before the server has answered, and gives the way back. Reads under way are stopped: what they
 * bring is from before the change.
 */
export async function changeAhead(cache: QueryClient, families: QueryKey[], change: () => void): Promise<() => void> {
  await Promise.all(families.map((queryKey) => cache.cancelQueries({ queryKey })));
  const before = families.flatMap((queryKey) => cache.getQueriesData({ queryKey }));
  change();
  // A list that is missing by then belonged to an account that has signed out.
  return () => before.forEach(([queryKey, data]) => cache.setQueryData(queryKey, (held: unknown) => held && data));
}

/** By kind of move: how to undo the moves that have failed while others were still waiting, the latest one first. */
const waysBack = new Map<string, (() => void)[]>();

/**
 * For the moves of one kind, which follow `changeAhead`. Each names a neighbour, which has to stand where the user saw it, so
 * they are made in turn. Only the end of the last one takes anything back, or reads the server's order: until then, both would
 * take back the others, too. If none has failed, the lists are right as they are, and a reading at once might bring back the
 * former order.
 */
export function movesAhead(cache: QueryClient, kind: string, families: QueryKey[]) {
  const mutationKey = [kind];
  return {
    mutationKey,
    onError: (_error: unknown, _move: unknown, undo: () => void = () => {}) =>
      void waysBack.set(kind, [undo, ...(waysBack.get(kind) ?? [])]),
    onSettled: (_data: unknown, error: unknown) => {
      if (cache.isMutating({ mutationKey }) > 1) return undefined;
      if (error) waysBack.get(kind)?.forEach((undo) => undo());
      const hasFailed = waysBack.delete(kind);
      return hasFailed ? readAgain(cache, ...families) : readLater(cache, ...families);
    },
  };
}
