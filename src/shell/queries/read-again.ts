import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { getErrorStatus } from '../error-message';

/** Reads again whatever stands under these keys, and completes when what is on screen is up to date. */
export async function readAgain(cache: QueryClient, ...keys: QueryKey[]): Promise<void> {
  await Promise.all(keys.map((queryKey) => cache.invalidateQueries({ queryKey })));
}

/** No connection, or a proxy that has no answer of the server either. */
const UNANSWERED: (number | undefined)[] = [0, 502, 504];

/** For `onError` of a change: without an answer of the server, only what it has tells whether the change was made. */
export const ifUnanswered =
  <Change>(read: (change: Change) => unknown) =>
  (error: unknown, change: Change) => {
    if (UNANSWERED.includes(getErrorStatus(error))) void read(change);
  };
