import { queryOptions, useQuery } from '@tanstack/react-query';

import type { IComposioToolkitListVo } from '@/api/composio-integration/get-composio-toolkits';
import { getComposioToolkits } from '@/api/composio-integration/get-composio-toolkits';
import type { IGetUserIntegrationList } from '@/api/user-integration/get-user-integration-list';
import { type ConnectableService, connectedFirst, mergeServices } from '@/chat-core/connectors/connectable-service';
import { usePublicSetting } from '@/data/use-public-setting';
import { composioToolkitsQueryKey } from '@/shell/queries/query-keys';

import { userIntegrationsQuery } from './integrations';

export const composioToolkitsQuery = queryOptions({
  queryKey: composioToolkitsQueryKey,
  queryFn: async () => (await getComposioToolkits()).data,
  staleTime: 5 * 60_000,
  retry: false,
});

/**
 * Lists the services that the server connects to by itself before those of the integration service, and in each group first
 * what the user has connected.
 */
function listServices(
  providers: string[] = [],
  { toolkits }: IComposioToolkitListVo = { toolkits: [] },
  { integrations }: IGetUserIntegrationList = { integrations: [] },
): ConnectableService[] {
  const connected = integrations.filter(({ hasSecret }) => hasSecret).map(({ provider }) => provider);
  return connectedFirst(mergeServices(providers, toolkits, new Set(connected)));
}

/** The outside services that the user can connect. */
export function useConnectableServices(enabled: boolean) {
  const setting = usePublicSetting();
  const toolkits = useQuery({ ...composioToolkitsQuery, enabled });
  const integrations = useQuery({ ...userIntegrationsQuery, staleTime: 0, enabled });
  return {
    services: listServices(setting.data?.availableIntegrationProviders, toolkits.data, integrations.data),
    isLoading: integrations.isLoading || toolkits.isLoading,
    /** Why services are missing. */
    error: toolkits.error ?? integrations.error,
    isReady: !setting.isLoading && !integrations.isLoading && !toolkits.isLoading,
    refetch: async () => {
      const [offered, known, own] = await Promise.all([setting.refetch(), toolkits.refetch(), integrations.refetch()]);
      return listServices(offered.data?.availableIntegrationProviders, known.data, own.data);
    },
  };
}
