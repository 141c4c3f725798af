import type { Locator, Page } from 'playwright-core';

/** Slows the processor down fourfold for a page, to about the speed of a phone. */
export async function slowDown(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return session;
}

/** Slows the page down. Gives a function that tells how many milliseconds the main thread has worked until then. */
export async function watchWork(page: Page) {
  const session = await slowDown(page);
  // With this setting only the thread's own time counts, and not the time for which other programs hold it up.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
}

const LETTER_MS = 110;

/** Types a text into a field, and gives the time until each letter is drawn, in steps of 8 ms. */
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
