import { type DragSlot, insertIndexAt, isOverDropZone } from './drop';
import type { DragRow } from '../list/list-rows';
import type { PlacedRow } from '../list/place-rows';

const DROP_ZONE_HEIGHT = 56;

/** A row in the user's hand. Its places are those in the frame of the list, which does not scroll meanwhile. */
export interface Lift {
  row: DragRow & PlacedRow;
  /** The places of the rows that it may change places with, its own included. */
  slots: DragSlot[];
  index: number;
  /** Where the finger took it. */
  start: number;
  /** Where a chat is pinned. */
  zone?: { y: number; height: number };
  overZone: boolean;
  /** Where the row would go in now. */
  target?: number;
  /** Released, and on the way to its place. */
  landing?: boolean;
}

const endOf = ({ top, height }: PlacedRow) => top + height;

/** The rows that a row may change places with, itself included. */
export const siblingsOf = (row: DragRow, rows: PlacedRow[]) =>
  rows.filter((one): one is DragRow & PlacedRow =>
    row.kind === 'base' ? one.kind === 'base' : one.kind === 'chat' && !one.inPinned && one.base.id === row.base.id,
  );

/** The rows that can be taken up: pinned chats stay where they are, and so does a base that is alone. */
export function liftableRows(rows: PlacedRow[]) {
  const liftsBases = rows.filter(({ kind }) => kind === 'base').length > 1;
  return rows.filter(
    (row): row is Lift['row'] => (row.kind === 'chat' && !row.inPinned) || (row.kind === 'base' && liftsBases),
  );
}

/**
 * Takes up the row at a height of the list, if it can be. `start` is where the first row stands in the frame of the list,
 * and `edge` where its room begins.
 */
export function liftRow(y: number, rows: PlacedRow[], start: number, edge: number): Lift | undefined {
  const row = liftableRows(rows).find((one) => y >= one.top && y < endOf(one));
  if (!row) return undefined;
  const siblings = siblingsOf(row, rows);
  const index = siblings.indexOf(row);
  const slots = siblings.map((one, place) => {
    // A base takes everything along that stands above the next one.
    const end = one.kind === 'chat' ? endOf(one) : (siblings[place + 1]?.top ?? endOf(rows[rows.length - 1]));
    return { id: one.key, y: start + one.top, height: end - one.top };
  });
  const zone = row.kind === 'chat' ? { y: edge, height: DROP_ZONE_HEIGHT } : undefined;
  return { row, slots, index, start: start + y, target: index, zone, overZone: false };
}

/** Follows the finger, which has moved this far. */
export function aimLift(lift: Lift, shift: number): Lift {
  const pointer = lift.start + shift;
  const overZone = isOverDropZone(lift.zone, pointer);
  const target = overZone ? undefined : insertIndexAt(lift.slots, pointer);
  return overZone === lift.overZone && target === lift.target ? lift : { ...lift, overZone, target };
}
