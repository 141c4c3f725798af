import { partialMatchKey, type QueryClient, type QueryKey } from '@tanstack/react-query';

import { getErrorStatus, isGone } from '../error-message';

/** The server may read from a copy that learns of a change a second or two later. After so long, what it tells is new. */
export const TRAIL_MS = 3000;

let due: QueryKey[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

export function dropLateReads(): void {
  clearTimeout(timer);
  due = [];
}

/**
 * Reads everything again in a moment whose key begins with one of these. That is enough after a change which is on screen
 * already.
 */
export function readLater(cache: QueryClient, ...keys: QueryKey[]): void {
  due.push(...keys);
  clearTimeout(timer);
  timer = setTimeout(() => {
    // A list may show a change that is still on its way to the server.
    if (cache.isMutating()) return readLater(cache);
    const late = due;
    due = [];
    void cache.invalidateQueries({ predicate: ({ queryKey }) => late.some((key) => partialMatchKey(queryKey, key)) });
  }, TRAIL_MS);
}

/**
 * Reads everything again whose key begins with one of these, and once more in a moment. Completes after the first time, when
 * the data on screen are as new as the server tells them.
 */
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
  readLater(cache, ...keys);
}

/**
 * Waits for a change, and then for `read`, which brings the change onto the screen. If the change fails, the caller learns
 * that at once, but `read` is called all the same: the server may have made the change and only its answer was lost.
 */
export async function changeAndRead<Answer>(change: Promise<Answer>, read: () => Promise<void>): Promise<Answer> {
  const answer = await change.catch((error) => {
    void read();
    throw error;
  });
  await read();
  return answer;
}

/**
 * The status of a failure that does not tell whether the server has made the change: the connection was lost, or a proxy got
 * no answer from the server.
 */
const UNANSWERED: (number | undefined)[] = [0, 502, 504];
export const isUnanswered = (error: unknown): boolean => UNANSWERED.includes(getErrorStatus(error));

/**
 * Makes an `onError` for changes. If nobody knows whether the server has made the change, or if the changed thing no longer
 * exists, it calls `read` to find out.
 */
export const ifInDoubt =
  <Change>(read: (change: Change) => unknown) =>
  (error: unknown, change: Change) => {
    if (isUnanswered(error) || isGone(error)) void read(change);
  };
