import type { Locator, Page } from 'playwright-core';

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

const LETTER_MS = 110;

/** Types into a field, and gives how long after each key its letter is drawn, in steps of 8 ms. */
export async function typeLetters(field: Locator, text: string): Promise<number[]> {
  const page = field.page();
  await page.evaluate(`globalThis.letters = [];
    new PerformanceObserver((list) => {
      for (const { name, duration } of list.getEntries()) if (name === 'keydown') letters.push(duration);
    }).observe({ type: 'event', durationThreshold: 16 })`);
  await field.pressSequentially(text, { delay: LETTER_MS });
  await page.waitForTimeout(500);
  return (await page.evaluate('letters')) as number[];
}
