import type { LegendListRef } from '@legendapp/list/react-native';

import { type DragSlot, insertIndexAt } from '../order-anchor';
import { isOverDropZone } from './drop';
import type { DragRow, ListRow } from './list-rows';

const DROP_ZONE_HEIGHT = 56;

/** A row in the user's hand. Its places are those in the frame of the list, which does not scroll meanwhile. */
export interface Lift {
  row: DragRow;
  height: number;
  /** The places of the rows that it may change places with, its own included. */
  slots: DragSlot[];
  index: number;
  /** Where a chat is pinned. */
  zone?: { y: number; height: number };
  overZone: boolean;
  /** Where the row would go in now. */
  target?: number;
  /** Released, and on the way to its place. */
  landing?: boolean;
}

/** The rows that a row may change places with, itself included. */
export const siblingsOf = (row: DragRow, rows: ListRow[]) =>
  rows.filter((one): one is DragRow =>
    row.kind === 'base' ? one.kind === 'base' : one.kind === 'chat' && !one.inPinned && one.base.id === row.base.id,
  );

/** Takes a row up; `topPadding` stands above the first row of the list. */
export function liftRow(row: DragRow, rows: ListRow[], list: LegendListRef, topPadding: number): Lift | undefined {
  const { scroll, positionByKey, sizes } = list.getState();
  // What the list has not come to yet lies below.
  const topOf = (key: string) => (positionByKey(key) ?? Infinity) + topPadding - scroll;
  const heightOf = ({ key, gap = 0 }: ListRow) => (sizes.get(key) ?? 0) - gap;
  const last = rows[rows.length - 1];

  const siblings = siblingsOf(row, rows);
  const index = siblings.findIndex(({ key }) => key === row.key);
  if (index < 0) return undefined;
  const slots = siblings.map((one, place) => {
    const y = topOf(one.key);
    if (one.kind === 'chat') return { id: one.key, y, height: heightOf(one) };
    // A base takes everything along that stands above the next one.
    const next = siblings[place + 1];
    return { id: one.key, y, height: (next ? topOf(next.key) : topOf(last.key) + heightOf(last)) - y };
  });
  const zone = row.kind === 'chat' ? { y: topPadding, height: DROP_ZONE_HEIGHT } : undefined;
  return { row, height: heightOf(row), slots, index, target: index, zone, overZone: false };
}

/** Follows the finger; `y` counts from the upper edge of the row. */
export function aimLift(lift: Lift, y: number): Lift {
  const pointer = lift.slots[lift.index].y + y;
  const overZone = isOverDropZone(lift.zone, pointer);
  const target = overZone ? undefined : insertIndexAt(lift.slots, pointer);
  return overZone === lift.overZone && target === lift.target ? lift : { ...lift, overZone, target };
}
