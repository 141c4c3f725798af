/** Where the next page of a list begins, if there is one. */
export function nextOffset(pages: unknown[][], total: number): number | undefined {
  const loaded = pages.flat().length;
  return pages.at(-1)?.length && loaded < total ? loaded : undefined;
}

/** What moved up in a list while its pages were read is on two of them. */
export function withoutRepeats<Item>(items: Item[], idOf: (item: Item) => string): Item[] {
  const seen = new Set<string>();
  return items.filter((item) => !seen.has(idOf(item)) && seen.add(idOf(item)));
}
