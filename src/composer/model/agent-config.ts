import { queryOptions, useQuery } from '@tanstack/react-query';

import { getSandboxAgentConfig } from '@/api/sandbox-agent/get-sandbox-agent-config';
import { queryKeys } from '@/shell/queries/query-keys';

/** The whole answer, as everybody who reads this key expects it. */
export const sandboxAgentConfigQuery = queryOptions({
  queryKey: queryKeys.sandboxAgentConfig,
  queryFn: async () => (await getSandboxAgentConfig()).data,
  staleTime: 5 * 60_000,
});

export const useModelOptions = () =>
  useQuery({ ...sandboxAgentConfigQuery, select: ({ defaultEffort, enabled }) => ({ defaultEffort, enabled }) });
