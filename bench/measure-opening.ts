import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { loadPlainList, NAME } from './long-chat';
import { slowDown } from './slow-page';
import { PHONE } from '../e2e/browser';

const RUNS = 3;
/** The number of times that each run opens the chat again. */
const AGAIN = 3;
/** After this time, everything that a page does after a step is over. */
const REST_MS = 1500;

/** Measures the time from the tap until a new text has been drawn. */
const untilShown = `new Promise((resolve) => {
  const findTexts = () =>
    [200, 300, 400, 500]
      .flatMap((y) => document.elementsFromPoint(60, y))
      .filter((element) => element.dir === 'auto' && element.textContent.trim());
  const old = new Set(findTexts());
  const { port1, port2 } = new MessageChannel();
  addEventListener('click', ({ timeStamp }) => {
    port1.onmessage = () => resolve(performance.now() - timeStamp);
    const look = () => {
      const isShown = findTexts().some((text) => !old.has(text) && text.checkVisibility({ opacityProperty: true }));
      if (isShown) port2.postMessage(null);
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }, { once: true, capture: true });
})`;

async function open(page: Page) {
  const time = page.evaluate(untilShown);
  await page.getByText(NAME, { exact: true }).tap();
  return Number(await time);
}

interface Place {
  load: (page: Page) => Promise<unknown>;
  leave: (page: Page) => Promise<unknown>;
}

async function measureRun(browser: Browser, { load, leave }: Place) {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await load(page);
  await page.waitForTimeout(2 * REST_MS);
  await slowDown(page);
  const first = await open(page);
  const again: number[] = [];
  while (again.length < AGAIN) {
    await page.waitForTimeout(REST_MS);
    await leave(page);
    await page.waitForTimeout(REST_MS);
    again.push(await open(page));
  }
  await context.close();
  return { first, again };
}

/**
 * Measures how long a chat of 400 turns takes to open, from the tap until its end is on the screen, in milliseconds and with
 * the processor slowed down fourfold. The first time is kept apart from the later ones. A plain list of the same texts is
 * measured for comparison.
 */
export async function measureOpening(browser: Browser, origin: string) {
  const chat: Place = { load: (page) => page.goto(origin), leave: (page) => page.goBack() };
  const list: Place = { load: loadPlainList, leave: (page) => page.evaluate('leave()') };
  const runs = [];
  for (let run = 0; run < RUNS; run++) {
    runs.push({ chat: await measureRun(browser, chat), list: await measureRun(browser, list) });
  }
  return {
    first: quantile(runs.map((run) => run.chat.first)),
    listFirst: quantile(runs.map((run) => run.list.first)),
    again: quantile(runs.flatMap((run) => run.chat.again)),
    listAgain: quantile(runs.flatMap((run) => run.list.again)),
  };
}
