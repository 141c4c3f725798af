import type { QueryClient, QueryKey } from '@tanstack/react-query';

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
