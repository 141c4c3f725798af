import { useEffect, useState } from 'react';

import { useBaseTree } from '@/data/bases/use-base-tree';
import { TRAIL_MS } from '@/shell/queries/read-again';

/** Finds what is to get a credential among the resources of the chat's base. The agent may have been misled to ask. */
export function useRecipient(baseId: string | undefined, resourceId: string) {
  const { data, dataUpdatedAt, isLoading, refetch } = useBaseTree(baseId);
  const found = data?.nodes.find((node) => node.resourceId === resourceId);
  const isMissing = data !== undefined && !found;
  const [openedAt] = useState(Date.now);
  const [isSure, setSure] = useState(false);
  // A list that was read earlier lacks what the agent has only just made, and the server may list that a moment later.
  useEffect(() => {
    if (!isMissing) return;
    void refetch();
    const timer = setTimeout(() => void refetch().then(() => setSure(true)), TRAIL_MS);
    return () => clearTimeout(timer);
  }, [isMissing, refetch]);
  return {
    name: found?.resourceMeta.name ?? resourceId,
    /** Nothing can be given to it before the user knows whose it is. */
    isLoading: isLoading || (isMissing && !isSure),
    /** Not known while the list can't be read. One that was read since the request counts, though the next read fails. */
    isElsewhere: isMissing && isSure && dataUpdatedAt >= openedAt,
  };
}
