import { findRow, placeOf, topOf } from './rows';

/** How a list stood when it was last looked at. */
export interface Seen {
  /** The row at the top of the view, and how far it is from the start of the list. */
  row?: Element;
  place: number;
  /** How many rows are drawn above it. */
  above: number;
  scrollTop: number;
  /** How far the list can be scrolled. */
  range: number;
  isNearEnd: boolean;
}

export const UNSEEN: Seen = { place: 0, above: 0, scrollTop: 0, range: 0, isNearEnd: true };

interface PlaceOptions {
  /** So many rows at the start are folded. */
  folded: number;
  followsEnd: boolean;
  /** As a part of the view: so near to the end, a reader who goes on counts as being there. */
  threshold: number;
}

/**
 * Keeps what is in view where it is, or the end in view, whatever has changed its size since the list was last looked at. Tells
 * how it stands now.
 */
export function keepPlace(
  view: Element,
  rows: HTMLCollection,
  last: Seen,
  { folded, followsEnd, threshold }: PlaceOptions,
): Seen {
  const { clientHeight, scrollTop: top } = view;
  const range = view.scrollHeight - clientHeight;
  // The reader may have gone back since. One whose place is gone was moved by the browser, and the end may have moved on again.
  const isAtEnd = last.isNearEnd && (top >= last.scrollTop || range < last.scrollTop);
  if (isAtEnd && range !== last.range && followsEnd) view.scrollTop = range;
  else if (last.row) {
    // A turn whose prompt comes in with older ones gets a new row. What stands below is the same as before.
    const move = last.row.isConnected ? placeOf(last.row, view) - last.place : range - last.range;
    if (move) view.scrollTop = top + move;
  }
  const { scrollTop } = view;
  const above = findRow(rows, folded, topOf(view));
  const row = rows[above];
  // A reader who goes back, if only by a line, leaves the end.
  const reach = scrollTop < last.scrollTop ? 1 : threshold * clientHeight;
  return { row, place: placeOf(row, view), above, scrollTop, range, isNearEnd: range - scrollTop <= reach };
}
