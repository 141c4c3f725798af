import { chromium } from 'playwright-core';

import { measureChat } from './measure-chat';
import { addChats, measureScroll } from './measure-home';
import { measureStart } from './measure-start';
import { measureTimeline } from './measure-timeline';
import { startServer } from '../e2e/server';
import { signIn } from '../e2e/sign-in';

const PHONE = { viewport: { width: 412, height: 915 } };

async function main() {
  const [client, empty, gallery] = [
    await startServer('dist/web'),
    await startServer('dist/empty'),
    await startServer('dist/gallery'),
  ];
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

  const baseline = await measureStart(await browser.newPage(PHONE), empty.origin, 'Empty');
  const page = await browser.newPage({ ...PHONE, baseURL: client.origin });
  await signIn(page);
  // The cache is written a moment after its last change.
  await page.waitForTimeout(4000);
  const start = await measureStart(page, client.origin, 'Weekly report for the board');

  console.log(`cold start from the stored cache: ${start.toFixed(0)} ms, ${(start / baseline).toFixed(2)} times`);
  console.log(`an empty app:                     ${baseline.toFixed(0)} ms`);

  await addChats(page, 2000);
  await page.reload();
  await page.waitForTimeout(4000);
  const full = await measureStart(page, client.origin, 'Weekly report for the board');
  console.log(`the same with 2,000 chats more:   ${full.toFixed(0)} ms, ${(full / start).toFixed(2)} times`);
  const fresh = await browser.newPage({ ...PHONE, hasTouch: true, baseURL: client.origin });
  await signIn(fresh);
  const longest = await measureScroll(fresh);
  console.log(`longest task while they scroll:   ${longest ? `${longest} ms` : 'below 50 ms'}`);

  const [long, short] = [measureTimeline(400), measureTimeline(1)];
  console.log(`timeline of 400 turns while one streams: ${long.toFixed(2)} ms, ${(long / short).toFixed(2)} times`);
  console.log(`timeline of that turn alone:             ${short.toFixed(2)} ms`);

  const chat = await measureChat(browser, gallery.origin);
  console.log(
    `an update of a reply of 5,000 words in a chat of 400 turns: ${chat.long.toFixed(1)} ms, ${(chat.long / chat.short).toFixed(2)} times`,
  );
  console.log(`in a chat of one turn:                                      ${chat.short.toFixed(1)} ms`);
  console.log(`while its end is in view:                                   ${chat.inView.toFixed(1)} ms`);
  await browser.close();
  await Promise.all([client.stop(), empty.stop(), gallery.stop()]);
}

void main();
