import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { slowDown, typeLetters, watchWork } from './slow-page';
import { PHONE } from '../e2e/browser';
import { perfMarkdown } from '../src/content/markdown/perf-markdown';

/** The length of the reply, in words, when its first update comes. */
const LENGTH = 5000;
const UPDATES = 120;
const WINDOW_MS = 3000;
const RUNS = 5;

interface Reading {
  /** How long the main thread has worked, in milliseconds. */
  work: number;
  updates: number;
}

async function startReading(page: Page) {
  const worked = await watchWork(page);
  return async (after: number): Promise<Reading> => {
    await page.waitForTimeout(after);
    const work = await worked();
    const updates = Number(await page.evaluate(`performance.getEntriesByName('update').length`));
    return { work, updates };
  };
}

/** What one update costs beyond what the page does anyway, such as its animations. */
async function measureUpdate(browser: Browser, open: (page: Page) => Promise<void>): Promise<number> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await open(page);
  await page.waitForFunction(`performance.getEntriesByName('update').length > 20`);

  const read = await startReading(page);
  const [start, streamed] = [await read(0), await read(WINDOW_MS)];
  await page.waitForFunction(`performance.getEntriesByName('update').length >= ${UPDATES}`);
  const [silent, end] = [await read(500), await read(WINDOW_MS)];
  await context.close();
  return (streamed.work - start.work - (end.work - silent.work)) / (streamed.updates - start.updates);
}

const openChat = (origin: string, query: string) => async (page: Page) => {
  await page.goto(`${origin}/chat-timeline?${query}&older=0&head=${LENGTH}&words=${2 * LENGTH}&updates=${UPDATES}`);
};

const sendInChat = (origin: string, query: string) => async (page: Page) => {
  await openChat(origin, query)(page);
  await page.getByRole('textbox').fill('Go on');
  await page.getByRole('button', { name: 'Send' }).tap();
};

/** The same text at the same pace, in one paragraph of a page that has nothing else and is kept at its end. */
async function openParagraph(page: Page) {
  await page.setContent('<p style="font: 16px/24px sans-serif; white-space: pre-wrap"></p>');
  await page.evaluate(`{
    const words = ${JSON.stringify(perfMarkdown(2 * LENGTH).split(/(?<=\s)/))};
    const text = document.querySelector('p').appendChild(new Text(words.splice(0, ${LENGTH}).join('')));
    let updates = 0;
    const timer = setInterval(() => {
      performance.mark('update');
      text.appendData(words.splice(0, 5).join(''));
      scrollTo(0, document.body.scrollHeight);
      if (++updates === ${UPDATES}) clearInterval(timer);
    }, 50);
  }`);
}

/** How long after each key its letter shows for a user who writes while a reply streams. */
async function measureLetters(browser: Browser, origin: string): Promise<number[]> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await page.goto(`${origin}/chat-timeline?turns=20&opens=answering&older=0&head=${LENGTH}&words=${2 * LENGTH}`);
  // At rest a surface lies over the field and hands it the tap.
  await page.getByRole('button', { name: 'Message Nuvik', includeHidden: true }).tap();
  await page.waitForTimeout(1000);
  await slowDown(page);
  const letters = await typeLetters(
    page.getByRole('textbox'),
    'Please compare them with the leads of last month, too. ',
  );
  await context.close();
  return letters;
}

/**
 * Main-thread time in milliseconds that one update of a long reply takes, from its arrival to the drawn frame, with the
 * processor slowed fourfold: for a reader at the prompt, and for one who follows the end of the reply. The latter has the
 * same text in a plain paragraph beside it. And how soon a letter shows that is typed meanwhile, in half of all cases and in
 * all but one of twenty.
 */
export async function measureChat(browser: Browser, origin: string) {
  const [long, short, inView, paragraph, letters]: number[][] = [[], [], [], [], []];
  for (let run = 0; run < RUNS; run++) {
    long.push(await measureUpdate(browser, sendInChat(origin, 'turns=400')));
    short.push(await measureUpdate(browser, sendInChat(origin, 'turns=1')));
    inView.push(await measureUpdate(browser, openChat(origin, 'turns=1&opens=answering')));
    paragraph.push(await measureUpdate(browser, openParagraph));
    letters.push(...(await measureLetters(browser, origin)));
  }
  return {
    long: quantile(long),
    short: quantile(short),
    inView: quantile(inView),
    paragraph: quantile(paragraph),
    letter: quantile(letters),
    slowLetter: quantile(letters, 0.95),
  };
}
