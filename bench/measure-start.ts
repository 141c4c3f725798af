import type { BrowserContext } from 'playwright-core';

import { quantile } from './figures';
import { slowDown } from './slow-page';

/** After this many starts, the browser has stored the compiled code. */
const WARM_UP = 3;
const UNTIL_COMPILED = 2500;
const RUNS = 15;

interface Start {
  browser: BrowserContext;
  /** A text on the first screen. When it is there, the start is over. */
  text: string;
}

/**
 * Measures the time from the start of loading until the first screen is drawn, in milliseconds. Each start has a tab and a
 * process of its own.
 */
async function measureStart({ browser, text }: Start, stay: number): Promise<number> {
  const page = await browser.newPage();
  await slowDown(page);
  // This code runs in the page. It is written as text, because the compiler would add calls of helpers that the page doesn't
  // have.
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
 * Measures the median start of each app, with the processor slowed down fourfold. The apps are started in turn, so that
 * everything else on the machine slows them alike.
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
