import { useMutation, useQueryClient } from '@tanstack/react-query';

import { createBaseNode, type ICreateBaseNodeRo } from '@/api/base-node/create-base-node';
import { contentOf } from '@/shell/http-client';
import { ifInDoubt } from '@/shell/queries/read-again';

import { invalidateProjectNodes } from './invalidate-project-nodes';

export function useCreateNode(baseId: string) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: async (body: ICreateBaseNodeRo) => contentOf(await createBaseNode(baseId, body)),
    // The new node opens at once; the lists follow.
    onSuccess: () => void invalidateProjectNodes(cache, baseId),
    onError: ifInDoubt(() => invalidateProjectNodes(cache, baseId)),
  });
}
