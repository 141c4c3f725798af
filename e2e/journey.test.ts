import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { layCable } from './cable';
import { signInByHand } from './sign-in';

const browser = setUpBrowser();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function ask(page: Page, text: string) {
  await page.getByRole('textbox', { name: 'Message Nuvik' }).fill(text);
  await page.getByRole('button', { name: 'Send', disabled: false }).last().click();
}

test('a first visit, from signing in to signing out', async () => {
  const cable = await layCable(browser.origin);
  const page = await browser.open('/', { baseURL: cable.origin });

  await signInByHand(page);

  await button(page, 'Search chats').click();
  await page.getByRole('textbox', { name: 'Search chats' }).fill('fehlende');
  await button(page, 'Fehlende Teile').click();
  await page.getByText('I have looked at Fehlende Teile').waitFor();

  await ask(page, 'Ask me a question');
  await page.getByRole('radio', { name: 'Only new ones' }).click();
  await page.getByRole('checkbox', { name: 'English' }).click();
  await button(page, 'Submit').click();
  await page.getByText('I go on with: Only new ones; English.').waitFor();

  // The reply has to be slow enough that the network can be lost in the middle of it.
  await page.request.put('/demo/pace', { data: 50 });
  await ask(page, 'What is missing? 4 paragraphs, please');
  await page.getByText('1.', { exact: true }).waitFor();
  await cable.pull(page);
  await page.getByText('Connection lost. Please check your network.').waitFor();
  await page.getByText('Recovering the live reply…').waitFor();
  await cable.plugIn(page);
  await page.request.put('/demo/pace', { data: 0 });
  await page.getByText('4.', { exact: true }).waitFor();
  await button(page, 'Good reply').nth(2).waitFor();

  await page.reload();
  await page.getByText('4.', { exact: true }).waitFor();
  await button(page, 'Back').click();
  await button(page, 'Settings, Unread').click();
  await button(page, 'Sign out').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await button(page, 'Sign in with email').waitFor();
  cable.close();
});
