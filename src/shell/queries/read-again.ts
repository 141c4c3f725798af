import type { QueryClient, QueryKey } from '@tanstack/react-query';

/** Reads again whatever stands under these keys, and completes when what is on screen is up to date. */
export async function readAgain(cache: QueryClient, ...keys: QueryKey[]): Promise<void> {
  await Promise.all(keys.map((queryKey) => cache.invalidateQueries({ queryKey })));
}
