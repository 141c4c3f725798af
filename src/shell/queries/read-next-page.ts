import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';

type Pages = Pick<UseInfiniteQueryResult<InfiniteData<unknown>>, 'data' | 'fetchNextPage'>;

/**
 * Reads the next page of a list. If the whole list is being read again, this waits for the end of that, and does not interrupt
 * it.
 */
export async function readNextPage({ data: before, fetchNextPage }: Pages): Promise<void> {
  const next = () => fetchNextPage({ cancelRefetch: false });
  const { data, hasNextPage, isFetchNextPageError, isFetching } = await next();
  const wasWholeList = data?.pages.length === before?.pages.length && !isFetchNextPageError;
  // A reading that was cancelled, as at a sign-out, never ends. So nobody may wait for it.
  if (wasWholeList && hasNextPage && !isFetching) await next();
}
