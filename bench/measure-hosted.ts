import type { Browser } from 'playwright-core';

import { quantile } from './figures';
import { slowDown } from './slow-page';
import { PAST_TOUR, PHONE } from '../e2e/browser';
import { signIn } from '../e2e/sign-in';

const RUNS = 7;
const DASHBOARD = '/web/base/bseDemo000000000001/dashboard/dshDemo000000000001';
const LINK = 'Figures of last month, on a screen of their own';

/**
 * This code runs in the page. It measures the time from `begin`, or else from the first sign of the web view, until the user
 * sees a page with this heading.
 */
const whenShown = (text: string, begin = '') => `new Promise((resolve) => {
  let start = ${begin ? 'performance.now()' : 'undefined'};
  const look = () => {
    const frame = document.querySelector('iframe[title=Orvane]');
    if (frame) start ??= performance.now();
    const isShown = frame?.checkVisibility({ opacityProperty: true });
    if (isShown && frame.contentDocument?.querySelector('h1')?.textContent === ${JSON.stringify(text)}) {
      resolve(performance.now() - start);
    } else requestAnimationFrame(look);
  };
  ${begin}
  look();
})`;

/** Presses a link in the hosted page. */
const press = `[...document.querySelector('iframe[title=Orvane]').contentDocument.links]
  .find((link) => link.textContent === ${JSON.stringify(LINK)}).click();`;

/**
 * Measures how long the first page of the hosted application takes, which includes loading the application, and how long the
 * next page takes. The network is as slow as a phone's, and the processor slowed down fourfold.
 */
export async function measureHosted(browser: Browser, origin: string) {
  const context = await browser.newContext({ ...PHONE, baseURL: origin });
  await context.addInitScript(PAST_TOUR);
  await signIn(await context.newPage());
  const [first, next]: number[][] = [[], []];
  for (let run = 0; run < RUNS; run++) {
    const page = await context.newPage();
    const session = await slowDown(page);
    await session.send('Network.enable');
    await session.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 100,
      downloadThroughput: 500_000,
      uploadThroughput: 500_000,
    });
    await page.goto(DASHBOARD);
    first.push(Number(await page.evaluate(whenShown('Board figures'))));
    await page.waitForTimeout(1500);
    next.push(Number(await page.evaluate(whenShown('Figures of last month', press))));
    await page.close();
  }
  await context.close();
  return { first: quantile(first), next: quantile(next) };
}
