import type { InfiniteData, UseInfiniteQueryResult } from '@tanstack/react-query';

type Pages = Pick<UseInfiniteQueryResult<InfiniteData<unknown>>, 'data' | 'fetchNextPage'>;

/** Reads the next page of a list. It follows a reading of the whole list, which it would cut off. */
export async function readNextPage({ data: before, fetchNextPage }: Pages): Promise<void> {
  const next = () => fetchNextPage({ cancelRefetch: false });
  const { data, hasNextPage, isFetchNextPageError, isFetching } = await next();
  const wasWholeList = data?.pages.length === before?.pages.length && !isFetchNextPageError;
  // A reading that was called off, as at a sign-out, never ends.
  if (wasWholeList && hasNextPage && !isFetching) await next();
}
