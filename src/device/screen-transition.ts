/** A screen has come to rest by then, even where the end of its transition is not told. */
export const SETTLE_DELAY_MS = 700;
