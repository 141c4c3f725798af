import { chromium } from 'playwright-core';

import { measureStart } from './measure-start';
import { measureTimeline } from './measure-timeline';
import { startServer } from '../e2e/server';
import { signIn } from '../e2e/sign-in';

const PHONE = { viewport: { width: 412, height: 915 } };

async function main() {
  const [client, empty] = [await startServer('dist/web'), await startServer('dist/empty')];
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

  const baseline = await measureStart(await browser.newPage(PHONE), empty.origin, 'Empty');
  const page = await browser.newPage({ ...PHONE, baseURL: client.origin });
  await signIn(page);
  // The cache is written a moment after its last change.
  await page.waitForTimeout(4000);
  const start = await measureStart(page, client.origin, 'Weekly report for the board');

  console.log(`cold start from the stored cache: ${start.toFixed(0)} ms, ${(start / baseline).toFixed(2)} times`);
  console.log(`an empty app:                     ${baseline.toFixed(0)} ms`);
  const [long, short] = [measureTimeline(400), measureTimeline(1)];
  console.log(`timeline of 400 turns while one streams: ${long.toFixed(2)} ms, ${(long / short).toFixed(2)} times`);
  console.log(`timeline of that turn alone:             ${short.toFixed(2)} ms`);
  await browser.close();
  await Promise.all([client.stop(), empty.stop()]);
}

void main();
