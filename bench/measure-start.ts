import type { BrowserContext } from 'playwright-core';

import { quantile } from './figures';
import { slowDown } from './slow-page';

/** After these starts the browser has the compiled code of what they ran. */
const WARM_UP = 3;
const UNTIL_COMPILED = 2500;
const RUNS = 15;

interface Start {
  browser: BrowserContext;
  /** Tells that the first screen is there. */
  text: string;
}

/** Milliseconds from the start of a load until the first screen is drawn, in a tab and process of its own. */
async function measureStart({ browser, text }: Start, stay: number): Promise<number> {
  const page = await browser.newPage();
  await slowDown(page);
  // Runs in the page, so it is told as text: the compiler's helpers do not reach there.
  await page.addInitScript(`requestAnimationFrame(function look() {
    if (document.getElementById('root')?.textContent.includes(${JSON.stringify(text)})) console.log('drawn', performance.now());
    else requestAnimationFrame(look);
  })`);
  const drawn = page.waitForEvent('console', (message) => message.text().startsWith('drawn'));
  await page.goto('/');
  const time = Number((await drawn).text().split(' ')[1]);
  await page.waitForTimeout(stay);
  await page.close();
  return time;
}

/**
 * The median start of each app, with the processor slowed fourfold. They take turns, so that whatever else the machine does
 * slows them alike.
 */
export async function measureStarts(starts: Start[]): Promise<number[]> {
  const times = starts.map((): number[] => []);
  for (let run = -WARM_UP; run < RUNS; run++) {
    for (const [index, start] of starts.entries()) {
      const time = await measureStart(start, run < 0 ? UNTIL_COMPILED : 0);
      if (run >= 0) times[index].push(time);
    }
  }
  return times.map((values) => quantile(values));
}
