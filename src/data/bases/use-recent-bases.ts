import { useQuery } from '@tanstack/react-query';

import { getUserLastVisitListBase } from '@/api/user/last-visit/get-user-last-visit-list-base';
import { queryKeys } from '@/shell/queries/query-keys';

/** The bases that the user visited, the latest first. */
export const useRecentBases = () =>
  useQuery({
    queryKey: queryKeys.recentBases,
    queryFn: async () => (await getUserLastVisitListBase()).data,
    staleTime: 30_000,
  });
