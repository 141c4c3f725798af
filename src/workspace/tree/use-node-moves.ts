import { useMemo, useState } from 'react';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { useNodeActions } from '@/data/bases/use-node-actions';
import { alertFailure } from '@/shell/alert-failure';

import { moveAhead, type MoveRequest } from './moves';

interface PendingMove {
  nodeId: string;
  request: MoveRequest;
}

/** Shows each node at the place to which the user has moved it. If the server refuses, the node goes back. */
export function useNodeMoves(baseId: string, listed: IBaseNodeVo[]) {
  const { move } = useNodeActions(baseId);
  const [pending, setPending] = useState<PendingMove[]>([]);
  // The list must stay the same object while nothing changes, because rows are compared with the last ones.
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
