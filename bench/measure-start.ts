import type { Page } from 'playwright-core';

const RUNS = 9;

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

/** Milliseconds from the start of a load until a heading with this text is drawn, with the processor slowed fourfold. */
export async function measureStart(page: Page, url: string, heading: string): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.addInitScript((text) => {
    const look = () => {
      const drawn = [...document.querySelectorAll('[role=heading],h1')].some((one) => one.textContent === text);
      if (drawn) performance.mark('drawn');
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, heading);
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    await page.goto(url);
    const mark = await page.waitForFunction(() => performance.getEntriesByName('drawn')[0]?.startTime);
    times.push(Number(await mark.jsonValue()));
  }
  return median(times);
}
