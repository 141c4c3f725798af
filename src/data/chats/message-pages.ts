/** Messages per page of a chat. */
export const MESSAGE_PAGE_SIZE = 6;

/** How long the newest messages of a chat stay in the cache: within a day the chat opens at once. */
export const HISTORY_CACHE_MS = 24 * 60 * 60 * 1000;
