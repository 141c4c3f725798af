import type { Browser, Page } from 'playwright-core';

import { quantile } from './figures';
import { watchWork } from './slow-page';
import { PHONE } from '../e2e/browser';
import { buildTourHtml } from '../src/onboarding/tour/tour-protocol';

const RUNS = 5;
const TURN_MS = 900;

/** Turns to the next page of the tour, and gives the number of frames that were drawn meanwhile. */
const turn = `new Promise((resolve) => {
  let frames = 0;
  const count = () => (frames++, WelcomeTour.getState().animating ? requestAnimationFrame(count) : resolve(frames));
  WelcomeTour.next();
  requestAnimationFrame(count);
})`;

/** Replaces the tour by empty boxes. There are as many as the tour moves half way between two cards, and of the same sizes. */
const emptyBoxes = `(() => {
  WelcomeTour.scrub(0, 0.5, 'slide');
  const moving = [...document.getElementById('tour').shadowRoot.querySelectorAll('*')].filter((element) => {
    const { willChange, visibility } = getComputedStyle(element);
    return willChange !== 'auto' && visibility === 'visible';
  });
  const boxes = moving.map((element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const box = document.createElement('div');
    box.style = 'position: absolute; will-change: transform, opacity; background: rgba(90, 120, 160, 0.1);' +
      \`left: \${x}px; top: \${y}px; width: \${width}px; height: \${height}px\`;
    return box;
  });
  WelcomeTour.destroy();
  document.body.replaceChildren(...boxes);
})()`;

const moveBoxes = `new Promise((resolve) => {
  const start = performance.now();
  let frames = 0;
  const move = () => {
    const share = (performance.now() - start) / ${TURN_MS};
    for (const box of document.body.children) {
      box.style.transform = \`translate(\${-200 * share}px, 0px) rotate(\${9 * share}deg)\`;
      box.style.opacity = 1 - share / 2;
    }
    frames++;
    if (share < 1) requestAnimationFrame(move);
    else resolve(frames);
  };
  requestAnimationFrame(move);
})`;

async function open(browser: Browser): Promise<Page> {
  const page = await browser.newPage(PHONE);
  // The tour sends messages to the client. They are not needed here.
  await page.evaluate('window.ReactNativeWebView = { postMessage() {} }');
  const insets = { top: 24, bottom: 0 };
  await page.setContent(
    buildTourHtml({ theme: 'light', locale: 'en', card: 0, seen: [], finalAction: 'signIn', insets }),
  );
  await page.waitForFunction('WelcomeTour.getState().seen.length > 0');
  return page;
}

/**
 * Measures a page turn of the welcome tour, with the processor slowed down fourfold: the time that the page works for each
 * frame, and the time between two frames. Without a graphics chip the processor also does the drawing, so moving empty boxes
 * shows which time is possible at all.
 */
export async function measureTour(browser: Browser) {
  const [work, frame, empty]: number[][] = [[], [], []];
  for (let run = 0; run < RUNS; run++) {
    const page = await open(browser);
    const worked = await watchWork(page);
    for (let card = 0; card < 3; card++) {
      await page.waitForTimeout(500);
      const before = await worked();
      const frames = Number(await page.evaluate(turn));
      work.push(((await worked()) - before) / frames);
      frame.push(TURN_MS / frames);
    }
    await page.evaluate(emptyBoxes);
    await page.waitForTimeout(500);
    empty.push(TURN_MS / Number(await page.evaluate(moveBoxes)));
    await page.close();
  }
  return { work: quantile(work), frame: quantile(frame), empty: quantile(empty) };
}
