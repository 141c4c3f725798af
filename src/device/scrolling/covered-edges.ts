/** The style of a scrolling view whose upper and lower edge lie under bars. A phone has no such setting. */
export const coveredEdges = (_top: number, _bottom: number): object => ({});
