import { queryOptions, useQuery } from '@tanstack/react-query';

import { getUserIntegrationList } from '@/api/user-integration/get-user-integration-list';
import { queryKeys } from '@/shell/queries/query-keys';

export const userIntegrationsQuery = queryOptions({
  queryKey: queryKeys.userIntegrations,
  queryFn: async () => (await getUserIntegrationList()).data,
  staleTime: 60_000,
});

export const useIntegrations = (enabled = true) => useQuery({ ...userIntegrationsQuery, enabled });
