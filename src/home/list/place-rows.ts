import type { PageRow } from './list-rows';

const ROW_HEIGHT = 44;
const TITLE_HEIGHT = 32;
/** The height of a line of text at the usual text size. */
const LINE_HEIGHT = 26;

/** A row and its place below the upper edge of the first. */
export type PlacedRow = PageRow & { top: number; height: number };

/**
 * Puts the rows below each other. Their heights are known beforehand, so the list can draw the rows on screen at once
 * and has to measure none.
 */
export function placeRows(rows: PageRow[], fontScale: number): PlacedRow[] {
  let end = 0;
  return rows.map((row) => {
    const least = row.kind === 'base' || row.kind === 'pinned' ? TITLE_HEIGHT : ROW_HEIGHT;
    const place = { top: end, height: Math.max(least, LINE_HEIGHT * fontScale) };
    end += place.height + (row.gap ?? 0);
    return { ...row, ...place };
  });
}
