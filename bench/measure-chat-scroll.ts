import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { loadPlainList } from './long-chat';
import { slowDown } from './slow-page';
import { PHONE } from '../e2e/browser';
import { type Finger, fingerOn } from '../e2e/finger';

const FLINGS = 20;
/** In a fling, the finger makes so many moves of this many pixels, one after each wait. */
const MOVES = 6;
const MOVE_PX = 85;
const MOVE_MS = 16;
/** The time from the end of a fling to the next one. */
const PAUSE_MS = 250;
const RUNS = 3;

interface Scroll {
  /** The longest time between two frames, in milliseconds. */
  gap: number;
  /** The part of the time in which the screen showed no text, in percent. */
  blank: number;
}

const watchGaps = `{
  let last = performance.now();
  globalThis.gap = 0;
  requestAnimationFrame(function note() {
    const now = performance.now();
    gap = Math.max(gap, now - last);
    last = now;
    requestAnimationFrame(note);
  });
}`;

/**
 * Films the screen. The page can't tell what is seen there: a browser scrolls while the page is busy, and may come to a place
 * where nothing has been drawn yet.
 */
async function film(page: Page) {
  const session = await page.context().newCDPSession(page);
  const frames: { data: string; time: number }[] = [];
  session.on('Page.screencastFrame', ({ data, sessionId, metadata }) => {
    frames.push({ data, time: metadata.timestamp! });
    session.send('Page.screencastFrameAck', { sessionId }).catch(() => {});
  });
  await session.send('Page.startScreencast', { format: 'png', maxWidth: 206 });
  return async () => {
    await session.send('Page.stopScreencast');
    return frames;
  };
}

/** Tells of each picture whether something stands between the bars of the chat. */
const findText = (pictures: string[]) => `Promise.all(${JSON.stringify(pictures)}.map(async (data) => {
  const image = new Image();
  image.src = 'data:image/png;base64,' + data;
  await image.decode();
  const { width, height } = image;
  const canvas = new OffscreenCanvas(width, height).getContext('2d');
  canvas.drawImage(image, 0, 0);
  const { data: colours } = canvas.getImageData(0, 0.15 * height, width, 0.65 * height);
  return colours.some((colour, index) => index % 4 === 0 && colour < 128);
}))`;

/** The finger waits for the page no more than that of a person does. */
async function flingDown(page: Page, touch: Finger) {
  const [x, start] = [200, 250];
  const sent = [touch('touchStart', { x, y: start })];
  for (let move = 1; move <= MOVES; move++) {
    await page.waitForTimeout(MOVE_MS);
    sent.push(touch('touchMove', { x, y: start + move * MOVE_PX }));
  }
  sent.push(touch('touchEnd'));
  await Promise.all([...sent, page.waitForTimeout(PAUSE_MS)]);
}

async function measureRun(browser: Browser, load: (page: Page) => Promise<unknown>): Promise<Scroll> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await load(page);
  await page.waitForTimeout(3000);
  await slowDown(page);
  const finger = await fingerOn(page);
  await page.evaluate(watchGaps);
  const endFilm = await film(page);
  for (let count = 0; count < FLINGS; count++) await flingDown(page, finger);
  const frames = await endFilm();
  const gap = Number(await page.evaluate('gap'));

  const viewer = await context.newPage();
  const haveText = (await viewer.evaluate(findText(frames.map(({ data }) => data)))) as boolean[];
  await context.close();
  const durations = frames.slice(1).map(({ time }, index) => time - frames[index].time);
  const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);
  const blank = (100 * sum(durations.filter((_, index) => !haveText[index]))) / sum(durations);
  return { gap, blank };
}

/**
 * Measures how smoothly a chat scrolls when the reader goes back with one fling behind the other, with the processor slowed
 * down fourfold: while older turns are loaded on the way, and with 400 turns in the list. A plain list of the same texts is
 * measured for comparison.
 */
export async function measureChatScroll(browser: Browser, origin: string) {
  const [loading, whole, list]: Scroll[][] = [[], [], []];
  const chat = (query: string) => (page: Page) => page.goto(`${origin}/chat-timeline?${query}`);
  for (let run = 0; run < RUNS; run++) {
    loading.push(await measureRun(browser, chat('turns=20&older=380')));
    whole.push(await measureRun(browser, chat('turns=400&older=0')));
    list.push(
      await measureRun(browser, async (page) => {
        await loadPlainList(page);
        await page.getByRole('button').tap();
      }),
    );
  }
  const typical = (runs: Scroll[]): Scroll => ({
    gap: quantile(runs.map(({ gap }) => gap)),
    blank: quantile(runs.map(({ blank }) => blank)),
  });
  return { loading: typical(loading), whole: typical(whole), list: typical(list) };
}
