import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { useNodeActions } from '@/data/bases/use-node-actions';
import { showAlert } from '@/device/alert';
import { getErrorMessage } from '@/shell/error-message';

import { moveAhead, type MoveRequest } from './moves';

interface PendingMove {
  nodeId: string;
  request: MoveRequest;
}

/** Shows nodes where the user puts them, and where they came from again when the server refuses. */
export function useNodeMoves(baseId: string, listed: IBaseNodeVo[]) {
  const { t } = useTranslation();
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
      showAlert(t('common.error'), getErrorMessage(error));
    }
    setPending((all) => all.filter((other) => other !== one));
  }

  return { nodes, moveNode };
}
