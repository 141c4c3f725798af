import { queryOptions, useQuery } from '@tanstack/react-query';

import { getSandboxAgentConfig } from '@/api/sandbox-agent/get-sandbox-agent-config';
import { queryKeys } from '@/shell/queries/query-keys';

/** Keeps the whole answer in the cache, because other readers of this key expect it. */
export const sandboxAgentConfigQuery = queryOptions({
  queryKey: queryKeys.sandboxAgentConfig,
  queryFn: async () => (await getSandboxAgentConfig()).data,
  staleTime: 5 * 60_000,
});

export const useModelOptions = () =>
  useQuery({ ...sandboxAgentConfigQuery, select: ({ defaultEffort, enabled }) => ({ defaultEffort, enabled }) });
