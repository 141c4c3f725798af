import { useEffect } from 'react';

import { useBaseTree } from '@/data/bases/use-base-tree';

/** Finds what is to get a credential among the resources of the chat's base. The agent may have been misled to ask. */
export function useRecipient(baseId: string | undefined, resourceId: string) {
  const tree = useBaseTree(baseId);
  const { data, isFetching, refetch } = tree;
  const found = data?.nodes.find((node) => node.resourceId === resourceId);
  // A list that was read earlier lacks what the agent has only just made.
  const isMissing = data !== undefined && !found;
  useEffect(() => {
    if (isMissing) void refetch();
  }, [isMissing, refetch]);
  return {
    tree,
    name: found?.resourceMeta.name ?? resourceId,
    isLoading: !found && isFetching,
    isElsewhere: !found && !isFetching,
  };
}
