import type { Page } from 'playwright-core';

import { untilStored } from './account-mark';
import { setUpBrowser } from './browser';
import { signInAtNewChat } from './sign-in';

const browser = setUpBrowser();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const composer = (page: Page) => page.getByRole('textbox', { name: 'Message Nuvik' });

/** Sets how long the agent takes for each word, in milliseconds. */
const setPace = (page: Page, pace: number) => page.request.put('/demo/pace', { data: pace });

/** Sends a prompt in a new chat. */
async function ask(prompt: string, pace = 15) {
  const page = await browser.open('about:blank');
  await signInAtNewChat(page);
  await setPace(page, pace);
  await composer(page).fill(prompt);
  await page.getByRole('button', { name: 'Send', disabled: false }).last().click();
  return page;
}

test("the user answers the agent's questions during a reply, and the text in the composer is still there afterwards", async () => {
  const page = await ask('Ask me a question', 1500);
  await page.getByText('Two things').waitFor();
  await composer(page).fill('And then');
  await setPace(page, 15);
  await page.getByRole('radio', { name: 'Only new ones' }).click();
  await composer(page).waitFor({ state: 'hidden' });
  await page.getByRole('checkbox', { name: 'Deutsch' }).click();
  await page.getByRole('checkbox', { name: 'Other…' }).click();
  await page.locator('textarea:focus').waitFor();
  await page.keyboard.type('Suomi');
  // An answer that fails to be sent can be sent again.
  await page.request.post('/demo/faults', { data: { method: 'PATCH', path: '/tool-output', status: 503 } });
  await button(page, 'Submit').click();
  await page.getByText('The server is not available').waitFor();
  await button(page, 'Submit').click();
  await page.getByText('I go on with: Only new ones; Deutsch / Suomi.').waitFor();
  await button(page, 'Good reply').waitFor();
  expect([await composer(page).inputValue(), await page.getByText('not available').count()]).toEqual(['And then', 0]);
});

test('a question waits through a reload with the answer that was begun, and can be skipped', async () => {
  const page = await ask('Ask me a question');
  await page.getByRole('radio', { name: 'Other…' }).click();
  await page.locator('textarea:focus').fill('Those from Oslo');
  await untilStored(page, 'Those from Oslo');
  await page.reload();
  await page.getByText('Those from Oslo').waitFor();
  await button(page, 'Skip').click();
  await page.getByText('In which languages?').waitFor();
  await button(page, 'Skip').click();
  await page.getByText('All right, I go on without it.').waitFor();
  await composer(page).waitFor();
});

test('an account is connected on a page of its own, which leads back into the chat', async () => {
  const page = await ask('Connect Slack');
  const opened = page.waitForEvent('popup');
  await button(page, 'Connect').click();
  const consent = await opened;
  await consent.getByRole('button', { name: 'Allow' }).waitFor();
  // With `opener`, the page could replace the client by another page.
  expect(await consent.evaluate(() => window.opener)).toBeNull();
  await consent.getByRole('button', { name: 'Allow' }).click();
  await page.getByText('Thank you, I can read the contacts now.').waitFor();
  expect(consent.isClosed()).toBe(true);
});

test('spreadsheets are picked on a page that answers the agent by itself', async () => {
  const page = await ask('Read my sheet');
  page.on('popup', async (popup) => {
    await popup.getByRole('button', { name: /Allow|Sales 2026/ }).click();
  });
  await button(page, 'Choose spreadsheets').click();
  await page.getByText('Thank you, I compare the two years.').waitFor();
});
