import type { Page } from 'playwright-core';

/**
 * Lets the test stop the page's time, however slow the machine is. Has to come before the page is loaded. Time passes as always
 * until `stop`, after that only with `pass`, and by itself again after `goOn`.
 */
export async function clockOf(page: Page) {
  await page.clock.install();
  return {
    // The clock only stops at a time that is yet to come, and skips to it.
    stop: () => page.clock.pauseAt(Date.now() + 60_000),
    pass: (ms: number) => page.clock.runFor(ms),
    goOn: () => page.clock.resume(),
  };
}
