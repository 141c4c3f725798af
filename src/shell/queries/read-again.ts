import type { QueryClient, QueryKey } from '@tanstack/react-query';

/** Reads everything again whose key begins with one of these. Completes when the data on screen are up to date. */
export async function readAgain(cache: QueryClient, ...keys: QueryKey[]): Promise<void> {
  const read = async (queryKey: QueryKey) => cache.invalidateQueries({ queryKey });
  const underWay = keys.flatMap((queryKey) => cache.getQueryCache().findAll({ queryKey, fetchStatus: 'fetching' }));
  const firstReads = underWay.filter(({ state }) => state.data === undefined);
  await Promise.all(keys.map(read));
  // The cache lets a first read go on, but the server may have answered it before the change.
  await Promise.all(
    firstReads.map(async (query) => {
      await query.promise?.catch(() => {});
      if (query.state.data !== undefined) await read(query.queryKey);
    }),
  );
}

/**
 * Waits for a change, and then for `read`, which brings the change onto the screen. If the change fails, the caller learns
 * that at once, but `read` is called all the same: the server may have made the change and only its answer was lost, or it
 * has refused because something else has changed since it was read.
 */
export async function changeAndRead<Answer>(change: Promise<Answer>, read: () => unknown): Promise<Answer> {
  const answer = await change.catch((error) => {
    void read();
    throw error;
  });
  await read();
  return answer;
}
