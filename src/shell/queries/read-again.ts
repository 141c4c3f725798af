import type { QueryClient, QueryKey } from '@tanstack/react-query';

import { getErrorStatus, isGone } from '../error-message';

/** Reads again whatever stands under these keys, and completes when what is on screen is up to date. */
export async function readAgain(cache: QueryClient, ...keys: QueryKey[]): Promise<void> {
  await Promise.all(keys.map((queryKey) => cache.invalidateQueries({ queryKey })));
}

/**
 * Makes a change, and completes when what `read` reads shows it. A failure is told at once; without an answer of the server
 * the change may have been made all the same.
 */
export async function changeAndRead<Answer>(change: Promise<Answer>, read: () => Promise<void>): Promise<Answer> {
  const answer = await change.catch((error) => {
    void read();
    throw error;
  });
  await read();
  return answer;
}

/** No connection, or a proxy that has no answer of the server either. */
const UNANSWERED: (number | undefined)[] = [0, 502, 504];

/**
 * For `onError` of a change: only what the server has tells whether one without an answer was made, and what has become of a
 * thing that is gone.
 */
export const ifInDoubt =
  <Change>(read: (change: Change) => unknown) =>
  (error: unknown, change: Change) => {
    if (UNANSWERED.includes(getErrorStatus(error)) || isGone(error)) void read(change);
  };
