const INTERVAL_MS = 50;

let pending: (() => void)[] = [];
let lastFlush = 0;

function flush() {
  const callbacks = pending;
  pending = [];
  lastFlush = Date.now();
  callbacks.forEach((callback) => callback());
}

/** Screens hear of cache changes together, so that a burst of answers is drawn once. */
export function scheduleNotification(callback: () => void) {
  if (!pending.length) {
    const rest = lastFlush + INTERVAL_MS - Date.now();
    // The clock may have been set back since.
    setTimeout(flush, Math.min(Math.max(rest, 0), INTERVAL_MS));
  }
  pending.push(callback);
}
