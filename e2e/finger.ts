import type { Page } from 'playwright-core';

/**
 * What a finger does on a page, step by step. Each of several has an id. A busy browser hears late of it, and may be told by
 * `clock` when it was, in milliseconds since the epoch.
 */
export async function fingerOn(page: Page, clock = Date.now) {
  const session = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number; id?: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: clock() / 1000 });
}

export type Finger = Awaited<ReturnType<typeof fingerOn>>;
