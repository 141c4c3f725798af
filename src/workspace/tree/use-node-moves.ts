import { useMemo, useState } from 'react';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { useNodeActions } from '@/data/bases/use-node-actions';
import { alertFailure } from '@/shell/alert-failure';

import { moveAhead, type MoveRequest } from './moves';

interface PendingMove {
  nodeId: string;
  request: MoveRequest;
}

/** Shows nodes where the user puts them, and where they came from again when the server refuses. */
export function useNodeMoves(baseId: string, listed: IBaseNodeVo[]) {
  const { move } = useNodeActions(baseId);
  const [pending, setPending] = useState<PendingMove[]>([]);
  // Whoever draws the nodes compares by identity what has changed.
  const nodes = useMemo(
    () => pending.reduce((all, { nodeId, request }) => moveAhead(all, nodeId, request), listed),
    [pending, listed],
  );

  async function moveNode(nodeId: string, request: MoveRequest) {
    const one = { nodeId, request };
    setPending((all) => [...all, one]);
    try {
      await move.mutateAsync({ nodeId, ro: request });
    } catch (error) {
      alertFailure(error);
    }
    setPending((all) => all.filter((other) => other !== one));
  }

  return { nodes, moveNode };
}
