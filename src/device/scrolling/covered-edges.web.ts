/** What gets the focus, or is found on the page, is scrolled out from under the bars. */
export const coveredEdges = (top: number, bottom: number): object => ({
  scrollPaddingTop: top,
  scrollPaddingBottom: bottom,
});
