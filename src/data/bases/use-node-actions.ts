import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteBaseNode } from '@/api/base-node/delete-base-node';
import { duplicateBaseNode } from '@/api/base-node/duplicate-base-node';
import { type IMoveBaseNodeRo, moveBaseNode } from '@/api/base-node/move-base-node';
import { updateBaseNode } from '@/api/base-node/update-base-node';
import { inTurn } from '@/shell/in-turn';
import { ifInDoubt } from '@/shell/queries/read-again';
import { useUnderWay } from '@/shell/queries/use-under-way';

import { invalidateProjectNodes } from './invalidate-project-nodes';

const changes = (baseId: string) => ['node-changes', baseId];
const removals = (baseId: string) => ['node-removals', baseId];

/** Changes to the nodes of a base. Each is complete when the tree on screen shows it. */
export function useNodeActions(baseId: string) {
  const cache = useQueryClient();
  const refresh = () => invalidateProjectNodes(cache, baseId);
  const thenRefresh = { onSuccess: refresh, onError: ifInDoubt(refresh) };
  return {
    move: useMutation({
      // Moves are made one after the other: each names a neighbour, which must stand where the user saw it.
      mutationFn: ({ nodeId, ro }: { nodeId: string; ro: IMoveBaseNodeRo }) =>
        inTurn(`moves ${baseId}`, () => moveBaseNode(baseId, nodeId, ro)),
      ...thenRefresh,
    }),
    rename: useMutation({
      mutationKey: changes(baseId),
      mutationFn: ({ nodeId, name }: { nodeId: string; name: string }) =>
        inTurn(`node ${nodeId}`, () => updateBaseNode(baseId, nodeId, { name })),
      ...thenRefresh,
    }),
    duplicate: useMutation({
      mutationKey: changes(baseId),
      mutationFn: ({ nodeId, name }: { nodeId: string; name?: string }) =>
        duplicateBaseNode(baseId, nodeId, name ? { name } : {}),
      ...thenRefresh,
    }),
    remove: useMutation({
      mutationKey: removals(baseId),
      mutationFn: (nodeId: string) => inTurn(`node ${nodeId}`, () => deleteBaseNode(baseId, nodeId)),
      ...thenRefresh,
    }),
  };
}

/** The ids of the nodes that are being renamed or copied, and of those that are being deleted. */
export const useNodesUnderWay = (baseId: string) => ({
  changing: useUnderWay<{ nodeId: string }>(changes(baseId)).map(({ nodeId }) => nodeId),
  leaving: useUnderWay<string>(removals(baseId)),
});
