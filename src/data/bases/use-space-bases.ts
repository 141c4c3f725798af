import { useQuery } from '@tanstack/react-query';

import type { IGetBaseItem } from '@/api/base/get-base';
import { getBaseList } from '@/api/space/get-base-list';
import { answerIn, listOf, row } from '@/shell/answer-form';
import { queryKeys } from '@/shell/queries/query-keys';

import { useSharedBases } from './use-all-bases';
import { useRecentBases } from './use-recent-bases';

const latestFirst = (a = '', b = '') => (a === b ? 0 : a > b ? -1 : 1);

/** Visited bases lead, the latest visit first; the others follow, the latest change first. */
const sortByVisit = (bases: IGetBaseItem[], visitedAt: ReadonlyMap<string, string>): IGetBaseItem[] =>
  [...bases].sort(
    (a, b) =>
      latestFirst(visitedAt.get(a.id), visitedAt.get(b.id)) ||
      latestFirst(a.lastModifiedTime ?? '', b.lastModifiedTime ?? ''),
  );

/** The bases of a space: as the user works with them, or in the user's own order. */
export function useSpaceBases(spaceId?: string, order: 'recent' | 'space' = 'recent') {
  const bases = useQuery({
    queryKey: queryKeys.spaceBases(spaceId ?? ''),
    queryFn: async () => answerIn(listOf(row), await getBaseList({ spaceId: spaceId! }, { orderBy: 'personal' })),
    enabled: Boolean(spaceId),
    staleTime: 60_000,
  });
  const shared = useSharedBases();
  const recent = useRecentBases();
  const visitedAt = new Map(
    recent.data?.list.flatMap(({ resourceId, lastVisitTime }) => (lastVisitTime ? [[resourceId, lastVisitTime]] : [])),
  );
  const inOrder = (listed: IGetBaseItem[]) => (order === 'recent' ? sortByVisit(listed, visitedAt) : listed);
  return {
    bases: inOrder((spaceId && bases.data) || []),
    /** Those that belong to no space of the user. They come once it is known what the space itself has. */
    shared: spaceId && !bases.data ? [] : inOrder(shared),
    // For outside callers.
    visitedAt,
    isLoading: bases.isLoading || recent.isLoading,
    error: bases.error,
    refetch: bases.refetch,
  };
}
