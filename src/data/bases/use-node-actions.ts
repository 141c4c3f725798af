import { useMutation, useQueryClient } from '@tanstack/react-query';

import { deleteBaseNode } from '@/api/base-node/delete-base-node';
import { duplicateBaseNode } from '@/api/base-node/duplicate-base-node';
import { type IMoveBaseNodeRo, moveBaseNode } from '@/api/base-node/move-base-node';
import { updateBaseNode } from '@/api/base-node/update-base-node';
import { inTurn } from '@/shell/in-turn';
import { ifUnanswered } from '@/shell/queries/read-again';

import { invalidateProjectNodes } from './invalidate-project-nodes';

/** Changes to the nodes of a base. Each is complete when the tree on screen shows it. */
export function useNodeActions(baseId: string) {
  const cache = useQueryClient();
  const refresh = () => invalidateProjectNodes(cache, baseId);
  const thenRefresh = { onSuccess: refresh, onError: ifUnanswered(refresh) };
  return {
    move: useMutation({
      // Each names a neighbour, which must stand where the user saw it.
      mutationFn: ({ nodeId, ro }: { nodeId: string; ro: IMoveBaseNodeRo }) =>
        inTurn(`moves ${baseId}`, () => moveBaseNode(baseId, nodeId, ro)),
      ...thenRefresh,
    }),
    rename: useMutation({
      mutationFn: ({ nodeId, name }: { nodeId: string; name: string }) =>
        inTurn(`node ${nodeId}`, () => updateBaseNode(baseId, nodeId, { name })),
      ...thenRefresh,
    }),
    duplicate: useMutation({
      mutationFn: ({ nodeId, name }: { nodeId: string; name?: string }) =>
        duplicateBaseNode(baseId, nodeId, name ? { name } : {}),
      ...thenRefresh,
    }),
    remove: useMutation({
      mutationFn: (nodeId: string) => inTurn(`node ${nodeId}`, () => deleteBaseNode(baseId, nodeId)),
      ...thenRefresh,
    }),
  };
}
