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

/** A folder under a node that is held over it so long opens. */
const HOVER_MS = 800;
/** The touch that ends a drag must not press what lies under it. */
const PRESS_BLOCK_MS = 250;

/** A node in the user's hand. */
export interface TreeLift {
  row: TreeEntry;
  /** Where it stood. */
  index: number;
  /** The height at which the finger took it. */
  start: number;
  /** What lies in it, and so can't take it. */
  own: ReadonlySet<string>;
  limit: DepthLimit;
  target: DropTarget;
  /** Released, and on the way to its place. */
  landing?: boolean;
}

const isSameTarget = (one: DropTarget, other: DropTarget) =>
  one.index === other.index && one.intoFolderId === other.intoFolderId;

interface TreeDragOptions {
  rows: TreeEntry[];
  nodes: IBaseNodeVo[];
  maxFolderDepth: number;
  onOpenFolder: (folderId: string) => void;
  onOpenMenu: (node: IBaseNodeVo) => void;
  /** Gives the place among the rows that the node takes, −1 when it can't be seen there. */
  onMove: (node: IBaseNodeVo, request: MoveRequest) => number;
  onDragStateChange?: (isDragging: boolean) => void;
}

/** Lets the user take a node out of the tree and put it elsewhere. The tree must not scroll meanwhile. */
export function useTreeDrag(options: TreeDragOptions) {
  const { rows, nodes, maxFolderDepth, onOpenFolder, onOpenMenu, onMove, onDragStateChange } = options;
  const { store, shared, show, getHeld, isHeld, release } = useHand<TreeLift>();
  const { spans } = shared;
  const lift = useStore(store, (state) => state.lift);
  const hover = useRef<{ folderId?: string; timer?: ReturnType<typeof setTimeout> }>({});
  const pressesFrom = useRef(0);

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
    // The one before may still be on its way.
    show();
    if (!row) return;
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

  /** Gives the tree back, and lets the row glide to its new place, or to the one that it came from. */
  const land = (held: TreeLift, index = held.index) => {
    hoverOver();
    pressesFrom.current = performance.now() + PRESS_BLOCK_MS;
    onDragStateChange?.(false);
    release(held, (index - held.index) * ROW_HEIGHT);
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
    playHaptic('light');
    const index = onMove(node, request);
    // What goes into a closed folder vanishes on it.
    land(held, index < 0 ? target.index : index);
  });

  return {
    lift,
    isHeld,
    grip: { ...shared, onLift, onMove: onFollow, onDrop, onCancel } satisfies LiftGrip,
    allowsPress: () => !isHeld() && performance.now() >= pressesFrom.current,
  };
}
