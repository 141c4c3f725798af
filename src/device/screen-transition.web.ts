/** A browser shows a screen without a transition. */
export const SETTLE_DELAY_MS = 0;
