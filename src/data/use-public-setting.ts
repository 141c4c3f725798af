import { usePrefetchQuery, useQuery } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { fetchPublicSetting } from '@/shell/session/public-setting';
import { useSessionStore } from '@/shell/session/session-store';

function useQueryOptions() {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  return { queryKey: queryKeys.publicSetting(serverUrl), queryFn: fetchPublicSetting, staleTime: 300_000 };
}

/** What the server tells everybody about itself. */
export const usePublicSetting = () => useQuery(useQueryOptions());

/** Reads the setting before a screen needs it, since loading its schemas takes a while. */
export const usePublicSettingAhead = () => usePrefetchQuery(useQueryOptions());
