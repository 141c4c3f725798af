const INTERVAL_MS = 50;

let pending: (() => void)[] = [];
let lastFlush = 0;
let timerSetAt = 0;

function flush() {
  const callbacks = pending;
  pending = [];
  lastFlush = Date.now();
  callbacks.forEach((callback) => callback());
}

/** Screens hear of cache changes together, so that a burst of answers is drawn once. */
export function scheduleNotification(callback: () => void) {
  const now = Date.now();
  // A timer that should have come by now may never do so: then nobody would hear of anything any more.
  if (!pending.length || Math.abs(now - timerSetAt) > INTERVAL_MS) {
    timerSetAt = now;
    // The clock may have been set back since.
    setTimeout(flush, Math.min(Math.max(lastFlush + INTERVAL_MS - now, 0), INTERVAL_MS));
  }
  pending.push(callback);
}
