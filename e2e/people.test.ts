import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const login = (page: Page) => page.getByRole('button', { name: 'Sign in with email' });

test('one device can sign out another, and nothing of a deleted account is left in the browser', async () => {
  const [page, other] = [await browser.open('about:blank'), await browser.open('about:blank')];
  await Promise.all([signIn(other), signIn(page)]);
  await page.goto('/new');
  await page.getByRole('textbox', { name: 'Message Nuvik' }).fill('A draft for nobody');
  await page.goto('/account');

  await press(page, 'Signed-in devices');
  await page.getByRole('button', { name: 'Sign out, Chrome on Linux' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await login(other).waitFor();

  await press(page, 'Back');
  await press(page, 'Delete account');
  const form = page.frameLocator('iframe').last();
  await form.getByLabel('Enter DELETE to confirm').fill('DELETE');
  for (const space of await form.getByRole('checkbox').all()) await space.check();
  await form.getByRole('button', { name: 'Delete account' }).click();
  await login(page).waitFor();
  const left = await page.context().storageState({ indexedDB: true });
  expect(JSON.stringify(left)).not.toMatch(/usrDemo|Mira|draft for nobody|bseDemo|orvane_session/);
});
