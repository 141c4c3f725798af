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

/** Tells screens about several changes of the cache at once, so that they are drawn only once. */
export function scheduleNotification(callback: () => void) {
  const now = Date.now();
  // If the timer is late, it may have been lost. Without a new one, no screen would learn of any change again.
  if (!pending.length || Math.abs(now - timerSetAt) > INTERVAL_MS) {
    timerSetAt = now;
    // The difference is too large if the clock was set back in the meantime.
    setTimeout(flush, Math.min(Math.max(lastFlush + INTERVAL_MS - now, 0), INTERVAL_MS));
  }
  pending.push(callback);
}
