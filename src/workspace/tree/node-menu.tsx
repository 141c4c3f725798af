import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { forgetText } from '@/composer/drafts/use-kept-text';
import { useNodeActions } from '@/data/bases/use-node-actions';
import { alertFailure } from '@/shell/alert-failure';
import { useAfterSheetClosed } from '@/ui/sheets/sheet';

import { namePlace, type Naming, NodeActionSheets, type RunNodeAction } from './node-action-sheets';

interface NodeMenuProps {
  baseId: string;
  node?: IBaseNodeVo;
  known?: ReadonlySet<string>;
  nodes: IBaseNodeVo[];
  maxFolderDepth: number;
  onClose: () => void;
  onCreateIn?: (folder: IBaseNodeVo) => void;
}

/** Shows the menu of a node, and runs its actions. */
export function NodeMenu({ baseId, onClose, onCreateIn, ...menu }: NodeMenuProps) {
  const { move, rename, duplicate, remove } = useNodeActions(baseId);
  const { runAfterClose, onClosed } = useAfterSheetClosed(onClose);
  const runAction: RunNodeAction = (action, node, value) => {
    const { id: nodeId } = node;
    /** Forgets the typed name once the node has it. After a failure, the name stays for the next attempt. */
    const finish = (naming: Naming, step: Promise<unknown>) =>
      step.then(() => forgetText(namePlace(node, naming)), alertFailure);
    switch (action) {
      case 'create':
        return runAfterClose(() => onCreateIn?.(node));
      case 'rename':
        return void (value && finish('rename', rename.mutateAsync({ nodeId, name: value })));
      case 'duplicate':
        return void finish('duplicate', duplicate.mutateAsync({ nodeId, name: value }));
      case 'delete':
        return void remove.mutateAsync(nodeId).catch(alertFailure);
      case 'move':
        return void move.mutateAsync({ nodeId, ro: { parentId: value ?? null } }).catch(alertFailure);
    }
  };

  return <NodeActionSheets {...menu} onClose={onClose} onClosed={onClosed} onAction={runAction} />;
}
