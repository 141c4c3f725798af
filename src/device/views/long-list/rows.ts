export const topOf = (element: Element) => element.getBoundingClientRect().top;

/** The number of the first row, of those after the folded ones, that reaches below this place on the screen. */
export function findRow(rows: HTMLCollection, folded: number, y: number): number {
  let [from, to] = [folded, rows.length - 1];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (rows[middle].getBoundingClientRect().bottom > y) to = middle;
    else from = middle + 1;
  }
  return from;
}

/** How far a row is from the start of the list. */
export const placeOf = (row: Element, view: Element) => topOf(row) - topOf(view) + view.scrollTop;
