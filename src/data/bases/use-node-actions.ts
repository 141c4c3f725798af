import type { QueryClient } from '@tanstack/react-query';

import { deleteBaseNode } from '@/api/base-node/delete-base-node';
import { duplicateBaseNode } from '@/api/base-node/duplicate-base-node';
import { type IMoveBaseNodeRo, moveBaseNode } from '@/api/base-node/move-base-node';
import { updateBaseNode } from '@/api/base-node/update-base-node';
import { useChange } from '@/shell/queries/use-change';
import { useUnderWay } from '@/shell/queries/use-under-way';

import { invalidateProjectNodes } from './invalidate-project-nodes';

const changes = (baseId: string) => ['node-changes', baseId];
const removals = (baseId: string) => ['node-removals', baseId];

/** Changes to the nodes of a base. Each is complete when the tree on screen shows it. */
export function useNodeActions(baseId: string) {
  const refresh = async (cache: QueryClient) => invalidateProjectNodes(cache, baseId);
  return {
    move: useChange({
      mutationKey: changes(baseId),
      // Each names a neighbour, which must stand where the user saw it.
      of: () => `moves ${baseId}`,
      call: async ({ nodeId, ro }: { nodeId: string; ro: IMoveBaseNodeRo }) => moveBaseNode(baseId, nodeId, ro),
      refresh,
    }),
    rename: useChange({
      mutationKey: changes(baseId),
      of: ({ nodeId }) => `node ${nodeId}`,
      call: async ({ nodeId, name }: { nodeId: string; name: string }) => updateBaseNode(baseId, nodeId, { name }),
      refresh,
    }),
    duplicate: useChange({
      mutationKey: changes(baseId),
      call: async ({ nodeId, name }: { nodeId: string; name?: string }) =>
        duplicateBaseNode(baseId, nodeId, name ? { name } : {}),
      refresh,
    }),
    remove: useChange({
      mutationKey: removals(baseId),
      of: (nodeId) => `node ${nodeId}`,
      call: async (nodeId: string) => deleteBaseNode(baseId, nodeId),
      refresh,
    }),
  };
}

/** The ids of the nodes that are being moved, renamed or copied, and of those that are being deleted. */
export const useNodesUnderWay = (baseId: string) => ({
  changing: useUnderWay<{ nodeId: string }>(changes(baseId)).map(({ nodeId }) => nodeId),
  leaving: useUnderWay<string>(removals(baseId)),
});
