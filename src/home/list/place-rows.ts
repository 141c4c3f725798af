import { LARGE_TEXT } from '@/ui/use-large-text';

import type { PageRow } from './list-rows';

const ROW_HEIGHT = 44;
const TITLE_HEIGHT = 32;
/** The height of a line of text at the usual text size. */
const LINE_HEIGHT = 26;
/** The height of a second line, where text is large: the time below the name of a run, or the end of a note. */
const SECOND_HEIGHT = 20 * LARGE_TEXT;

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
    const isLong = row.kind === 'empty' || (row.kind === 'chat' && row.chat.isRoutine);
    const height = LINE_HEIGHT * fontScale + (isLong && fontScale >= LARGE_TEXT ? SECOND_HEIGHT : 0);
    const place = { top: end, height: Math.max(least, height) };
    end += place.height + (row.gap ?? 0);
    return { ...row, ...place };
  });
}
