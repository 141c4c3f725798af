import { type RefObject, useEffect } from 'react';
import { type StoreApi, useStore } from 'zustand';

import { playHaptic } from '@/device/haptics';
import type { LiftGrip } from '@/ui/drag/lift-area';
import { useHand } from '@/ui/drag/use-hand';
import { useStableHandler } from '@/ui/use-stable-handler';

import { type Move, moveRow, restingPlace } from './drop';
import { aimLift, type Lift, liftableRows, liftRow, siblingsOf } from './lift';
import type { DragRow } from '../list/list-rows';
import type { PlacedRow } from '../list/place-rows';
import type { ScrollPlace } from '../list/row-scroll';
import type { HomeModel } from '../model/home-model';

/** What the gesture of a list needs to drag its rows. */
export interface Grip extends LiftGrip {
  store: StoreApi<{ lift?: Lift }>;
}

interface DragOptions {
  rows: PlacedRow[];
  place: RefObject<ScrollPlace>;
  /** The room above the first row. */
  topPadding: number;
  model: Pick<HomeModel, 'reorderRow' | 'reorderProject' | 'pinChat' | 'openMenu' | 'setDragLocked'>;
}

/** Lets the user take a chat or a base out of the list and put it elsewhere. */
export function useDrag({ rows, place, topPadding, model }: DragOptions) {
  const { store, shared, show, getHeld, isHeld, release } = useHand<Lift>();
  const { spans } = shared;

  useEffect(() => {
    spans.set(liftableRows(rows).map(({ top, height }) => ({ top, end: top + height })));
  }, [rows, spans]);

  const onLift = useStableHandler((y: number) => {
    const lift = liftRow(y, rows, topPadding - place.current.offset, topPadding);
    // Takes the place of the last row that was dragged, which may still be gliding to its place.
    show(lift);
    if (!lift) return;
    playHaptic('medium');
    model.setDragLocked(true);
  });

  const onMove = useStableHandler((shift: number) => {
    const lift = getHeld();
    if (lift) show(aimLift(lift, shift));
  });

  const putAt = (row: DragRow, { anchor }: Move) =>
    row.kind === 'base'
      ? model.reorderProject(row.base, anchor)
      : model.reorderRow(row.base, { chatId: row.chat.id, ...anchor });

  /** Moves a row by so many places without a drag, as for keyboards and screen readers. */
  const shift = useStableHandler((row: DragRow, places: number) => {
    const siblings = siblingsOf(row, rows);
    const from = siblings.findIndex(({ key }) => key === row.key);
    const slot = from + places + (places > 0 ? 1 : 0);
    const move = moveRow(siblings, from, Math.min(Math.max(slot, 0), siblings.length));
    if (move) putAt(row, move);
  });

  /** Ends a drag: the list can be scrolled again, and the row glides to its new place, or back to its old one. */
  const land = (lift: Lift, index?: number) => {
    const { slots, index: from } = lift;
    model.setDragLocked(false);
    release(lift, restingPlace(slots, from, index ?? from) - slots[from].y);
  };

  const onCancel = useStableHandler(() => {
    const lift = getHeld();
    if (lift) land(lift);
  });

  const heldKey = useStore(store, ({ lift }) => lift?.row.key);
  const isGone = heldKey !== undefined && !rows.some(({ key }) => key === heldKey);
  useEffect(() => {
    if (isGone) onCancel();
  }, [isGone, onCancel]);

  const onDrop = useStableHandler((shift: number, moved: boolean) => {
    const held = getHeld();
    if (!held) return;
    const lift = aimLift(held, shift);
    const { row, index, target, overZone } = lift;
    const siblings = siblingsOf(row, rows);
    // The list may have changed during the drag.
    const keptPlace = siblings[index]?.key === row.key;
    const move = keptPlace && moved && target !== undefined ? moveRow(siblings, index, target) : undefined;
    land(lift, move?.index);

    if (move) {
      playHaptic('light');
      putAt(row, move);
    } else if (row.kind === 'chat' && !moved) {
      model.openMenu(row.base, row.chat);
    } else if (row.kind === 'chat' && overZone) {
      playHaptic('success');
      model.pinChat(row.base, row.chat);
    }
  });

  return {
    grip: { store, ...shared, onLift, onMove, onDrop, onCancel } satisfies Grip,
    heldKey,
    isHeld,
    shift,
  };
}
