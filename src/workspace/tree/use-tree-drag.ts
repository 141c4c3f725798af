import { useEffect, useRef } from 'react';
import { useStore } from 'zustand';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { playHaptic } from '@/device/haptics';
import type { LiftGrip } from '@/ui/drag/lift-area';
import { useHand } from '@/ui/drag/use-hand';
import { useStableHandler } from '@/ui/use-stable-handler';

import {
  type DepthLimit,
  depthLimitOf,
  type DropTarget,
  dropTargetAt,
  type MoveRequest,
  moveRequestFor,
} from './moves';
import { descendantsOf, ROW_HEIGHT, type TreeEntry } from './tree-rows';

/** A closed folder opens when a node is held over it for this time. */
const HOVER_MS = 800;

/** The node that the user is dragging. */
export interface TreeLift {
  row: TreeEntry;
  /** The index of its row before the drag. */
  index: number;
  /** The height at which the finger has taken the node. */
  start: number;
  /** The ids of everything in the node. It can't be moved into these. */
  own: ReadonlySet<string>;
  limit: DepthLimit;
  target: DropTarget;
  /** Whether the node was released and is gliding back to its place. */
  landing?: boolean;
}

const isSameTarget = (one: DropTarget, other: DropTarget) =>
  one.index === other.index && one.intoFolderId === other.intoFolderId;

interface TreeDragOptions {
  rows: TreeEntry[];
  nodes: IBaseNodeVo[];
  maxFolderDepth: number;
  /** Whether the node can be moved now. */
  isFree: (node: IBaseNodeVo) => boolean;
  onOpenFolder: (folderId: string) => void;
  onOpenMenu: (node: IBaseNodeVo) => void;
  onMove: (node: IBaseNodeVo, request: MoveRequest) => void;
  onDragStateChange?: (isDragging: boolean) => void;
}

/** Lets the user drag a node of the tree to another place. The tree must not scroll meanwhile. */
export function useTreeDrag(options: TreeDragOptions) {
  const { rows, nodes, maxFolderDepth, isFree, onOpenFolder, onOpenMenu, onMove, onDragStateChange } = options;
  const { store, shared, show, getHeld, isHeld, release } = useHand<TreeLift>();
  const { spans } = shared;
  const lift = useStore(store, (state) => state.lift);
  const hover = useRef<{ folderId?: string; timer?: ReturnType<typeof setTimeout> }>({});

  const height = rows.length * ROW_HEIGHT;
  useEffect(() => spans.set([{ top: 0, end: height }]), [height, spans]);

  const hoverOver = (folderId?: string) => {
    if (hover.current.folderId === folderId) return;
    clearTimeout(hover.current.timer);
    const opens = rows.some(({ node, collapsed }) => collapsed && node.id === folderId);
    hover.current = { folderId, timer: opens ? setTimeout(() => onOpenFolder(folderId!), HOVER_MS) : undefined };
  };
  useEffect(() => () => clearTimeout(hover.current.timer), []);

  const onLift = useStableHandler((y: number) => {
    const index = Math.floor(y / ROW_HEIGHT);
    const row = rows.at(index);
    // The last dragged row may still be gliding to its place, which ends here.
    show();
    if (!row || !isFree(row.node)) return;
    const { node } = row;
    const own = descendantsOf(nodes, node.id);
    show({ row, index, start: y, own, limit: depthLimitOf(nodes, node, maxFolderDepth), target: { index } });
    playHaptic('medium');
    onDragStateChange?.(true);
  });

  const aim = ({ start, row, own, limit }: TreeLift, shift: number) =>
    dropTargetAt(rows, start + shift, row.node.id, own, limit);

  const onFollow = useStableHandler((shift: number) => {
    const held = getHeld();
    if (!held) return;
    const target = aim(held, shift);
    hoverOver(target.intoFolderId);
    if (!isSameTarget(target, held.target)) show({ ...held, target });
  });

  /**
   * Ends the drag. The row glides back to its place. If the node is to be moved, the row is there at once, and glides to its new
   * place when the server has made the move.
   */
  const land = (held: TreeLift, isMoving = false) => {
    hoverOver();
    onDragStateChange?.(false);
    if (isMoving) show();
    else release(held, 0);
  };

  const onCancel = useStableHandler(() => {
    const held = getHeld();
    if (held) land(held);
  });

  const isGone = lift !== undefined && !nodes.some(({ id }) => id === lift.row.node.id);
  useEffect(() => {
    if (isGone) onCancel();
  }, [isGone, onCancel]);

  const onDrop = useStableHandler((shift: number, moved: boolean) => {
    const held = getHeld();
    if (!held) return;
    const node = nodes.find(({ id }) => id === held.row.node.id);
    const target = aim(held, shift);
    const request = node && moved && moveRequestFor(rows, node, target, held.own, held.limit);
    if (!request) {
      land(held);
      if (node && !moved) onOpenMenu(node);
      return;
    }
    land(held, true);
    onMove(node, request);
  });

  return {
    lift,
    isHeld,
    grip: { ...shared, onLift, onMove: onFollow, onDrop, onCancel } satisfies LiftGrip,
  };
}
