import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { slowDown, typeLetters, watchWork } from './slow-page';
import { PHONE } from '../e2e/browser';
import { perfMarkdown } from '../src/content/markdown/perf-markdown';

/** The number of words that the reply already has at its first update. */
const LENGTH = 5000;
const UPDATES = 120;
const WINDOW_MS = 3000;
const RUNS = 5;

interface Reading {
  /** The time for which the main thread has worked, in milliseconds. */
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

/** The time that one update takes. The work that the page does anyway, such as its animations, is subtracted. */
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

/** Writes the same text at the same pace into a single paragraph, on a page that has nothing else and stays at its end. */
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

/** Measures how long it takes until a typed letter appears, while a reply streams in. */
async function measureLetters(browser: Browser, origin: string): Promise<number[]> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await page.goto(`${origin}/chat-timeline?turns=20&opens=answering&older=0&head=${LENGTH}&words=${2 * LENGTH}`);
  // When the field is not in use, a surface for holding to talk lies over it, and passes the tap on.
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
 * Measures the time on the main thread for one update of a long reply, from its arrival until it is drawn, in milliseconds and
 * with the processor slowed down fourfold. There are two cases: the reader looks at the prompt, or follows the end of the
 * reply. For the second case, the same text in a plain paragraph is measured for comparison. Also measures how soon a letter
 * appears that is typed meanwhile: the median, and the time that 19 of 20 letters stay below.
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
