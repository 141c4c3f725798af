/** Where the next page of a list begins, if there is one. */
export function nextOffset(pages: unknown[][], total: number): number | undefined {
  const loaded = pages.flat().length;
  return pages.at(-1)?.length && loaded < total ? loaded : undefined;
}

/** Leaves out repeated items: one that moved while the pages of a list were read is on two of these pages. */
export function withoutRepeats<Item>(items: Item[], idOf: (item: Item) => string): Item[] {
  const seen = new Set<string>();
  return items.filter((item) => !seen.has(idOf(item)) && seen.add(idOf(item)));
}
