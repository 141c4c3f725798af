import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const showsText = (page: Page, text: string) =>
  page.waitForFunction(
    (typed) => [...document.querySelectorAll('textarea')].some(({ value }) => value === typed),
    text,
  );

test('what was typed into a routine is there again after the browser has ended the window', async () => {
  const page = await browser.open('about:blank');
  await signIn(page, '/routine/bseDemo000000000001/rtnDemo000000000001');
  await page.locator('textarea').first().fill('Half a prompt');
  await page.waitForFunction(() => Object.values(localStorage).some((text) => text.includes('Half a prompt')));
  const session = await page.context().newCDPSession(page);
  void session.send('Page.crash').catch(() => {});
  await page.waitForEvent('crash');
  const next = await page.context().newPage();
  await next.goto('/routine/bseDemo000000000001/rtnDemo000000000001');
  await showsText(next, 'Half a prompt');
});
