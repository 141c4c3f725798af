import { DOUBLE_TAP_MS } from '@/device/double-tap';

export const PUSH_WINDOW_MS = DOUBLE_TAP_MS;

export function createPushGuard() {
  let lastPushAt = 0;
  /** Whether a screen may open now. Otherwise the second tap of a double tap would open the same screen again. */
  return function admitPush(now = Date.now()): boolean {
    // The difference is negative if the clock was set back in the meantime.
    if (Math.abs(now - lastPushAt) < PUSH_WINDOW_MS) return false;
    lastPushAt = now;
    return true;
  };
}

/** The one for all lists of screens. */
export const admitPush = createPushGuard();
