import type { Page } from 'playwright-core';

import { slowDown, typeLetters } from './slow-page';
import { type Finger, fingerOn } from '../e2e/finger';

const FLINGS = 20;
const SPEED = 3;

/** Adds bases to the space on screen, each with this many chats. */
export async function addBases(page: Page, bases: number, chats: number) {
  const [{ id: spaceId }] = await (await page.request.get('/api/space')).json();
  for (let base = 0; base < bases; base++) {
    const { id } = await (await page.request.post('/api/base', { data: { spaceId } })).json();
    const create = () => page.request.post(`/api/base/${id}/chat/create`, { data: {} });
    await Promise.all(Array.from({ length: chats }, create));
  }
}

async function fling(page: Page, touch: Finger) {
  const [from, to, start] = [780, 200, Date.now()];
  await touch('touchStart', { x: 200, y: from });
  for (let y = from; y > to; await page.waitForTimeout(8)) {
    y = Math.max(to, from - (Date.now() - start) * SPEED);
    await touch('touchMove', { x: 200, y });
  }
  await touch('touchEnd');
  await page.waitForTimeout(500);
}

async function openSearch(page: Page) {
  await page.goto('/');
  await page.getByRole('button', { name: 'Search chats' }).click();
  return page.getByRole('textbox', { name: 'Search chats' });
}

/**
 * Measures how long it takes until a typed letter appears in the search for chats, with the processor slowed down fourfold.
 */
export async function measureSearch(page: Page): Promise<number[]> {
  const field = await openSearch(page);
  await page.waitForTimeout(2000);
  await slowDown(page);
  const letters = await typeLetters(field, 'new chat about the weekly report');
  await page.close();
  return letters;
}

/**
 * Measures the longest task while a finger scrolls fast through all chats, in milliseconds and with the processor slowed down
 * fourfold.
 */
export async function measureScroll(page: Page): Promise<number> {
  // The results of a search stand in one long list.
  await (await openSearch(page)).fill('new');
  await page.waitForTimeout(8000);

  await slowDown(page);
  await page.evaluate(`globalThis.longest = 0;
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) longest = Math.max(longest, duration);
    }).observe({ entryTypes: ['longtask'] })`);
  const finger = await fingerOn(page);
  for (let count = 0; count < FLINGS; count++) await fling(page, finger);
  return Number(await page.evaluate('longest'));
}
