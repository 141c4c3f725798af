import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { useNodeActions } from '@/data/bases/use-node-actions';
import { alertFailure } from '@/shell/alert-failure';
import { useAfterSheetClosed } from '@/ui/sheets/sheet';

import type { MoveRequest } from './moves';
import { NodeActionSheets, type RunNodeAction } from './node-action-sheets';

interface NodeMenuProps {
  baseId: string;
  node?: IBaseNodeVo;
  nodes: IBaseNodeVo[];
  maxFolderDepth: number;
  onClose: () => void;
  onCreateIn?: (folder: IBaseNodeVo) => void;
  onMove: (nodeId: string, request: MoveRequest) => Promise<void>;
}

/** The menu of a node, and what it does. */
export function NodeMenu({ baseId, onClose, onCreateIn, onMove, ...menu }: NodeMenuProps) {
  const { rename, duplicate, remove } = useNodeActions(baseId);
  const { runAfterClose, onClosed } = useAfterSheetClosed(onClose);
  const runAction: RunNodeAction = (action, node, value) => {
    const { id: nodeId } = node;
    switch (action) {
      case 'create':
        return runAfterClose(() => onCreateIn?.(node));
      case 'rename':
        return void (value && rename.mutateAsync({ nodeId, name: value }).catch(alertFailure));
      case 'duplicate':
        return void duplicate.mutateAsync({ nodeId, name: value }).catch(alertFailure);
      case 'delete':
        return void remove.mutateAsync(nodeId).catch(alertFailure);
      case 'move':
        return void onMove(nodeId, { parentId: value ?? null });
    }
  };

  return <NodeActionSheets {...menu} onClose={onClose} onClosed={onClosed} onAction={runAction} />;
}
