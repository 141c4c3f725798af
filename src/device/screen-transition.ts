/** After this time a screen stands still, even if the system has not told the end of its transition. */
export const SETTLE_DELAY_MS = 700;
