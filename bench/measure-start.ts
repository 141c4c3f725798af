import type { Page } from 'playwright-core';

const RUNS = 9;

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

/** Milliseconds from the start of a load until this text is drawn, with the processor slowed fourfold. */
export async function measureStart(page: Page, url: string, text: string): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // Runs in the page, so it is told as text: the compiler's helpers do not reach there.
  await page.addInitScript(`requestAnimationFrame(function look() {
    const drawn = [...document.querySelectorAll('#root *')].some((one) => one.textContent === ${JSON.stringify(text)});
    if (drawn) performance.mark('drawn');
    else requestAnimationFrame(look);
  })`);
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    await page.goto(url);
    const mark = await page.waitForFunction(`performance.getEntriesByName('drawn')[0]?.startTime`);
    times.push(Number(await mark.jsonValue()));
  }
  return median(times);
}
