import { useQuery } from '@tanstack/react-query';

import { queryKeys } from '@/shell/queries/query-keys';
import { fetchPublicSetting } from '@/shell/session/public-setting';
import { useSessionStore } from '@/shell/session/session-store';

/** What the server tells everybody about itself. */
export function usePublicSetting() {
  const serverUrl = useSessionStore((state) => state.serverUrl);
  return useQuery({ queryKey: queryKeys.publicSetting(serverUrl), queryFn: fetchPublicSetting, staleTime: 300_000 });
}
