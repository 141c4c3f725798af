import type { Page } from 'playwright-core';

const RUNS = 15;

interface Start {
  page: Page;
  url: string;
  /** Tells that the first screen is there. */
  text: string;
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

async function slowDown(page: Page, text: string) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // Runs in the page, so it is told as text: the compiler's helpers do not reach there.
  await page.addInitScript(`requestAnimationFrame(function look() {
    if (document.getElementById('root')?.textContent.includes(${JSON.stringify(text)})) console.log('drawn', performance.now());
    else requestAnimationFrame(look);
  })`);
}

/**
 * Milliseconds from the start of a load until the first screen is drawn, with the processor slowed fourfold. The apps take
 * turns, so that whatever else the machine does slows them alike.
 */
export async function measureStarts(starts: Start[]): Promise<number[]> {
  for (const { page, text } of starts) await slowDown(page, text);
  const times = starts.map((): number[] => []);
  for (let run = 0; run < RUNS; run++) {
    for (const [index, { page, url }] of starts.entries()) {
      const drawn = page.waitForEvent('console', (message) => message.text().startsWith('drawn'));
      await page.goto(url);
      times[index].push(Number((await drawn).text().split(' ')[1]));
      await page.goto('about:blank');
    }
  }
  return times.map(median);
}
