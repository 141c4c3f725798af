import type { Browser } from 'playwright-core';

import { slowDown } from './slow-page';
import { PHONE } from '../e2e/browser';

/** In pixels a second, as fast as a finger flings. */
const SPEED = 8000;
const DURATION_MS = 5000;
const FRAME_MS = 1000 / 60;

/** In percent of the frames. */
interface Scroll {
  /** Not drawn in time. */
  dropped: number;
  /** Without any text on the screen. */
  blank: number;
}

/** Moves the conversation up at an even speed, and looks at each frame after it has been drawn. */
const scroll = `new Promise((resolve) => {
  const list = [...document.querySelectorAll('*')].find(
    ({ scrollHeight, clientHeight }) => clientHeight > 300 && scrollHeight > 3 * clientHeight,
  );
  const { top, bottom } = list.getBoundingClientRect();
  // Only what is on the screen is looked into: a look at all texts would take as long as drawing some.
  const showsText = (element) => {
    const box = element.getBoundingClientRect();
    if (!box.height || box.bottom <= top || box.top >= bottom) return false;
    return element.dir === 'auto' || [...element.children].some(showsText);
  };
  const { port1, port2 } = new MessageChannel();
  const start = performance.now();
  let [last, frames, blank] = [start, 0, 0];
  port1.onmessage = () => {
    frames += 1;
    if (!showsText(list)) blank += 1;
    if (last < start + ${DURATION_MS}) requestAnimationFrame(step);
    else resolve({ dropped: 100 * Math.max(0, 1 - frames / ((last - start) / ${FRAME_MS})), blank: (100 * blank) / frames });
  };
  const step = (now) => {
    list.scrollTop -= ((now - last) * ${SPEED}) / 1000;
    last = now;
    port2.postMessage(null);
  };
  requestAnimationFrame(step);
})`;

/** How a chat of 400 turns follows a reader who goes back fast, with the processor slowed fourfold. */
export async function measureChatScroll(browser: Browser, origin: string): Promise<Scroll> {
  const context = await browser.newContext(PHONE);
  const page = await context.newPage();
  await page.goto(`${origin}/chat-timeline?turns=400&older=0`);
  await page.waitForTimeout(3000);
  await slowDown(page);
  const result = (await page.evaluate(scroll)) as Scroll;
  await context.close();
  return result;
}
