import { useMutation, useQueryClient } from '@tanstack/react-query';

import { createBaseNode, type ICreateBaseNodeRo } from '@/api/base-node/create-base-node';

import { invalidateProjectNodes } from './invalidate-project-nodes';

export function useCreateNode(baseId: string) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (body: ICreateBaseNodeRo) => (await createBaseNode(baseId, body)).data,
    // The new node opens at once; the lists follow.
    onSuccess: () => void invalidateProjectNodes(cache, baseId),
  });
}
