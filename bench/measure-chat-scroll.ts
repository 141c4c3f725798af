import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { loadPlainList } from './long-chat';
import { slowDown } from './slow-page';
import { PHONE } from '../e2e/browser';

/** The speed of a fast fling with a finger, in pixels a second. */
const SPEED = 8000;
const DURATION_MS = 5000;
const FRAME_MS = 1000 / 60;
const RUNS = 3;

interface Scroll {
  /** The longest time between two frames, in milliseconds. */
  gap: number;
  /** The frames that were not drawn in time, in percent. */
  dropped: number;
  /** The frames without any text on the screen, in percent. */
  blank: number;
}

/** Scrolls the conversation up at an even speed, and examines each frame after it has been drawn. */
const scroll = `new Promise((resolve) => {
  const list = [...document.querySelectorAll('*')].find(
    ({ scrollHeight, clientHeight }) => clientHeight > 300 && scrollHeight > 3 * clientHeight,
  );
  const { top, bottom } = list.getBoundingClientRect();
  // Only elements on the screen are examined. To go through all texts would take as long as drawing some of them.
  const showsText = (element) => {
    const box = element.getBoundingClientRect();
    if (!box.height || box.bottom <= top || box.top >= bottom) return false;
    return element.dir === 'auto' || [...element.children].some(showsText);
  };
  const { port1, port2 } = new MessageChannel();
  const start = performance.now();
  let [last, drawn, gap, frames, blank] = [start, Infinity, 0, 0, 0];
  port1.onmessage = () => {
    gap = Math.max(gap, performance.now() - drawn);
    drawn = performance.now();
    frames += 1;
    if (!showsText(list)) blank += 1;
    if (last < start + ${DURATION_MS}) requestAnimationFrame(step);
    else {
      const dropped = 100 * Math.max(0, 1 - frames / ((last - start) / ${FRAME_MS}));
      resolve({ gap, dropped, blank: (100 * blank) / frames });
    }
  };
  const step = (now) => {
    list.scrollTop -= ((now - last) * ${SPEED}) / 1000;
    last = now;
    port2.postMessage(null);
  };
  requestAnimationFrame(step);
})`;

async function measureRun(browser: Browser, load: (page: Page) => Promise<unknown>): Promise<Scroll> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await load(page);
  await page.waitForTimeout(3000);
  await slowDown(page);
  const result = (await page.evaluate(scroll)) as Scroll;
  await context.close();
  return result;
}

/**
 * Measures how smoothly a chat of 400 turns scrolls when the reader goes back fast, with the processor slowed down fourfold. A
 * plain list of the same texts is measured for comparison.
 */
export async function measureChatScroll(browser: Browser, origin: string) {
  const [chat, list]: Scroll[][] = [[], []];
  for (let run = 0; run < RUNS; run++) {
    chat.push(await measureRun(browser, (page) => page.goto(`${origin}/chat-timeline?turns=400&older=0`)));
    list.push(
      await measureRun(browser, async (page) => {
        await loadPlainList(page);
        await page.getByRole('button').tap();
      }),
    );
  }
  const typical = (runs: Scroll[], name: keyof Scroll) => quantile(runs.map((run) => run[name]));
  return {
    gap: typical(chat, 'gap'),
    listGap: typical(list, 'gap'),
    dropped: typical(chat, 'dropped'),
    listDropped: typical(list, 'dropped'),
    blank: typical(chat, 'blank'),
  };
}
