import { useQuery } from '@tanstack/react-query';

import { getUserLastVisitListBase } from '@/api/user/last-visit/get-user-last-visit-list-base';
import { answerIn, having, listOf, row } from '@/shell/answer-form';
import { queryKeys } from '@/shell/queries/query-keys';

const visits = having({ list: listOf(having({ resource: row })) });

/** The bases that the user visited, the latest first. */
export const useRecentBases = () =>
  useQuery({
    queryKey: queryKeys.recentBases,
    queryFn: async () => answerIn(visits, await getUserLastVisitListBase()),
    staleTime: 30_000,
  });
