import { chromium } from 'playwright-core';

import { measureChat } from './measure-chat';
import { addChats, measureScroll } from './measure-home';
import { measureStarts } from './measure-start';
import { measureTimelines } from './measure-timeline';
import { startServer } from '../e2e/server';
import { signIn } from '../e2e/sign-in';

const PHONE = { viewport: { width: 412, height: 915 } };

async function main() {
  const servers = await Promise.all(
    ['dist/empty', 'dist/plain', 'dist/web', 'dist/web', 'dist/gallery'].map((client) => startServer(client)),
  );
  const [empty, plain, client, busy, gallery] = servers;
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

  const home = await browser.newPage({ ...PHONE, baseURL: client.origin });
  await signIn(home);
  const fullHome = await browser.newPage({ ...PHONE, baseURL: busy.origin });
  await signIn(fullHome);
  await addChats(fullHome, 2000);
  await fullHome.reload();
  // The cache is written a moment after its last change.
  await fullHome.waitForTimeout(4000);

  const text = 'Weekly report for the board';
  const [nothing, picture, start, full] = await measureStarts([
    { page: await browser.newPage(PHONE), url: empty.origin, text: 'Empty' },
    { page: await browser.newPage(PHONE), url: plain.origin, text: 'Chat 14' },
    { page: home, url: client.origin, text },
    { page: fullHome, url: busy.origin, text },
  ]);
  console.log(`cold start from the stored cache:          ${start.toFixed(0)} ms`);
  console.log(`the same with 2,000 chats more:            ${full.toFixed(0)} ms, ${(full / start).toFixed(2)} times`);
  console.log(
    `an app that draws such a list, no more:    ${picture.toFixed(0)} ms, the client takes ${(start / picture).toFixed(2)} times`,
  );
  console.log(
    `an empty app:                              ${nothing.toFixed(0)} ms, the client takes ${(start / nothing).toFixed(2)} times`,
  );

  const fresh = await browser.newPage({ ...PHONE, hasTouch: true, baseURL: busy.origin });
  await signIn(fresh);
  const longest = await measureScroll(fresh);
  console.log(`longest task while they scroll:   ${longest ? `${longest} ms` : 'below 50 ms'}`);

  const [long, short] = measureTimelines([400, 1]);
  console.log(`timeline of 400 turns while one streams: ${long.toFixed(2)} ms, ${(long / short).toFixed(2)} times`);
  console.log(`timeline of that turn alone:             ${short.toFixed(2)} ms`);

  const chat = await measureChat(browser, gallery.origin);
  console.log(
    `an update of a reply of 5,000 words in a chat of 400 turns: ${chat.long.toFixed(1)} ms, ${(chat.long / chat.short).toFixed(2)} times`,
  );
  console.log(`in a chat of one turn:                                      ${chat.short.toFixed(1)} ms`);
  console.log(`while its end is in view:                                   ${chat.inView.toFixed(1)} ms`);
  console.log(
    `a letter typed meanwhile shows after ${chat.letter} ms, the slowest of twenty after ${chat.slowLetter} ms`,
  );
  await browser.close();
  await Promise.all(servers.map((server) => server.stop()));
}

void main();
