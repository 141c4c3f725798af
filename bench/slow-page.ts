import type { Page } from 'playwright-core';

/** Slows the processor fourfold for a page, so that it is about as fast as a phone's. */
export async function slowDown(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return session;
}

/** Slows the page down, and tells whenever it is asked for how many milliseconds its main thread has worked. */
export async function watchWork(page: Page) {
  const session = await slowDown(page);
  // The thread's own time: what else runs on the machine does not count.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
}
