import type { Page } from 'playwright-core';

import { untilStored } from './account-mark';
import { setUpBrowser } from './browser';
import { holdBack } from './hold-back';
import { signIn, signInAtNewChat } from './sign-in';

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

test('a text outlasts its window although the store of the browser is full', async () => {
  const page = await browser.open('about:blank');
  await signInAtNewChat(page);
  await page.getByRole('textbox', { name: 'Message Nuvik' }).fill('A long text');
  await untilStored(page, 'A long text');
  await page.evaluate(() => {
    for (let size = 2 ** 22; size >= 1; size /= 2) {
      try {
        localStorage.setItem(`full ${size}`, 'x'.repeat(size));
      } catch {
        // Less may still have room.
      }
    }
  });
  await page.reload();
  await showsText(page, 'A long text');
});

test('of two windows of one chat that are loaded again together, each has its own text', async () => {
  const page = await browser.open('about:blank');
  await signInAtNewChat(page);
  const other = await page.context().newPage();
  await other.goto(page.url());
  const texts = new Map([
    [page, 'First text'],
    [other, 'Second text'],
  ]);
  for (const [window, text] of texts) {
    await window.getByRole('textbox', { name: 'Message Nuvik' }).fill(text);
    await untilStored(window, text);
  }
  for (let round = 0; round < 5; round++) {
    await Promise.all([...texts.keys()].map((window) => window.reload()));
    await Promise.all([...texts].map(([window, text]) => showsText(window, text)));
  }
});

test('a page that the browser shows again as it was takes no typing until it has loaded anew', async () => {
  const page = await browser.open('about:blank');
  await signInAtNewChat(page);
  const field = page.getByRole('textbox', { name: 'Message Nuvik' });
  await field.fill('Half');
  await untilStored(page, 'Half');
  await field.focus();
  const letGo = await holdBack(page, 'GET', /\/chat\/bse/);
  // Browsers for tests have no pages to show again.
  await page.evaluate(() => void dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
  await page.keyboard.type(' a text');
  const isLoaded = page.waitForEvent('load');
  letGo();
  await isLoaded;
  expect(await field.inputValue()).toBe('Half');
});
