import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { signInByHand } from './sign-in';

// With this name the browser believes that the page comes from another machine. Over plain HTTP such a page may not use all
// functions of the browser.
const browser = setUpBrowser('dist/web', ['--host-resolver-rules=MAP orvane.local 127.0.0.1']);

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the user can sign in and copy links over plain HTTP', async () => {
  const page = await browser.open('/', { baseURL: browser.origin.replace('127.0.0.1', 'orvane.local') });
  expect(await page.evaluate(() => isSecureContext)).toBe(false);
  await signInByHand(page);
  await page.getByText('Weekly report for the board').first().waitFor();

  await page.goto('/base/bseDemo000000000001/app/appDemo000000000001');
  await button(page, 'More').click();
  await page.getByText('Access link', { exact: true }).click();
  await button(page, 'Copy link').click();
  await button(page, 'Copied').waitFor();
  await page.goto('/new');
  await page.getByRole('textbox', { name: 'Message Nuvik' }).focus();
  await page.keyboard.press('ControlOrMeta+V');
  await page.waitForFunction(() => (document.activeElement as HTMLTextAreaElement).value.startsWith('http'));
});
