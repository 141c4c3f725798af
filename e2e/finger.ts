import type { Page } from 'playwright-core';

/** What a finger does on a page, step by step. Each of several has an id. */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number; id?: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
}

export type Finger = Awaited<ReturnType<typeof fingerOn>>;
