const INTERVAL_MS = 50;

let pending: (() => void)[] = [];
let lastFlush = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

function flush() {
  const callbacks = pending;
  pending = [];
  lastFlush = Date.now();
  callbacks.forEach((callback) => callback());
}

/** Screens hear of cache changes together, so that a burst of answers is drawn once. */
export function scheduleNotification(callback: () => void) {
  pending.push(callback);
  const rest = lastFlush + INTERVAL_MS - Date.now();
  // Set anew each time: whatever became of the timer before, this one tells all that wait.
  clearTimeout(timer);
  // The clock may have been set back since.
  timer = setTimeout(flush, Math.min(Math.max(rest, 0), INTERVAL_MS));
}
