import type { Page } from 'playwright-core';

/**
 * Touches the page step by step, also with several fingers, each with its own `id`. A busy browser gets the touches late, so
 * `clock` can give them their time, in milliseconds since 1970.
 */
export async function fingerOn(page: Page, clock = Date.now) {
  const session = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number; id?: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: clock() / 1000 });
}

export type Finger = Awaited<ReturnType<typeof fingerOn>>;
