import { createBaseNode, type ICreateBaseNodeRo } from '@/api/base-node/create-base-node';
import { contentOf } from '@/shell/http-client';
import { useChange } from '@/shell/queries/use-change';

import { invalidateProjectNodes } from './invalidate-project-nodes';

export const useCreateNode = (baseId: string) =>
  useChange({
    call: async (body: ICreateBaseNodeRo) => contentOf(await createBaseNode(baseId, body)),
    // The new node opens at once; the lists follow.
    refresh: (cache) => void invalidateProjectNodes(cache, baseId),
  });
