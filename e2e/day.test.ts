import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { layCable } from './cable';
import { signIn } from './sign-in';

// The browser's stand-in for a microphone gives a short beep now and then.
const browser = setUpBrowser('dist/web', ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream']);

const COLLEAGUE = 'jonas@orvane.example';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const composer = (page: Page) => page.getByRole('textbox', { name: 'Message Nuvik' }).last();

async function send(page: Page, text: string) {
  await composer(page).fill(text);
  await page.getByRole('button', { name: 'Send', exact: true, disabled: false }).last().tap();
}

/** Fills in the sign-in page of the server. */
async function fillIn(form: Page, email: string, password: string) {
  await form.getByLabel('Email').fill(email);
  await form.getByLabel('Password').fill(password);
  await form.getByRole('button', { name: 'Sign in' }).click();
}

test('a day on a phone: the tour, a published app, an invitation, a routine, a lost network, and the sign-out', async () => {
  const cable = await layCable(browser.origin);
  const page = await browser.open('/', { baseURL: cable.origin, isFirstRun: true });

  const tour = page.frameLocator('iframe[title="Orvane welcome tour"]');
  const next = tour.getByRole('button', { name: 'Next scene' });
  for (const card of ['Track competitors', 'Delegate to AI', 'Build an app']) {
    await next.tap();
    await tour.getByRole('group', { name: card }).waitFor();
  }
  await tour.getByRole('button', { name: 'Continue to sign in' }).tap();
  await button(page, 'Sign in with email').tap();
  const form = page.waitForEvent('popup');
  await button(page, 'Agree and continue').tap();
  await fillIn(await form, 'demo@orvane.example', 'orvane-demo-1');

  await button(page, 'New chat').tap();
  await send(page, 'Connect Slack and tell me who waits for an answer');
  const consent = page.waitForEvent('popup');
  await button(page, 'Connect').tap();
  await (await consent).getByRole('button', { name: 'Allow' }).click();
  await page.getByText('Thank you, I can read the contacts now.').waitFor();
  await send(page, 'Ask me a question');
  await page.getByRole('radio', { name: 'Only new ones' }).tap();
  await page.getByRole('checkbox', { name: 'English' }).tap();
  await button(page, 'Submit').tap();
  await page.getByText('I go on with: Only new ones; English.').waitFor();
  await button(page, 'Back').tap();

  await page.getByRole('tab', { name: 'Apps' }).tap();
  await button(page, 'New chat').tap();
  await send(page, 'A board of open answers');
  await page.getByText('Version 1 is ready').waitFor();
  await button(page, 'View app').tap();
  await button(page, 'More').tap();
  await button(page, 'Publish').tap();
  await page.getByText('Published v1').waitFor();

  await page.goto('/base/bseDemo000000000005/invite');
  await page.getByRole('textbox', { name: 'Emails, separated by space or return' }).fill(COLLEAGUE);
  await button(page, 'Send invitations').tap();
  await page.getByText('Invitations sent').waitFor();
  await button(page, 'OK').tap();
  await page.getByText(COLLEAGUE).waitFor();
  expect(await page.getByRole('button', { name: COLLEAGUE }).count()).toBe(0);

  await page.goto('/base/bseDemo000000000001');
  await button(page, 'Morning summary').tap();
  await button(page, 'Run now').tap();
  await button(page, 'OK').tap();
  await page.goto('/');
  await page.getByRole('tab', { name: 'Routine' }).tap();
  await page.getByRole('button', { name: 'Morning summary' }).filter({ hasText: 'just now' }).tap();
  await page.getByText('Here is a short overview').waitFor();

  await button(page, 'Voice input').tap();
  await button(page, 'Finish recording').tap();
  await page.waitForFunction(() =>
    (document.activeElement as HTMLTextAreaElement).value?.startsWith('Which customers'),
  );
  await cable.pull(page);
  await page.getByText('Connection lost. Please check your network.').waitFor();
  await cable.plugIn(page);
  await page.getByRole('button', { name: 'Send', exact: true, disabled: false }).last().tap();
  await button(page, 'Good reply').nth(1).waitFor();

  await page.goto('/settings');
  await button(page, 'Sign out').tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).tap();
  await button(page, 'Sign in with email').waitFor();
  cable.close();
});

test("the same day on a colleague's tablet: invited, at work in the same app, invited to another project, and in the end only a viewer", async () => {
  const phone = await browser.open('about:blank');
  await signIn(phone);
  await phone.goto('/space/spcDemo000000000001/invite');
  await phone.getByRole('tab', { name: 'Invite link' }).tap();
  await button(phone, 'Create invite link').tap();
  const address = await phone.getByRole('dialog').getByText('/invite?').innerText();

  const tablet = await browser.open(address, { viewport: { width: 1280, height: 800 } });
  await fillIn(tablet, 'new@orvane.example', 'orvane-demo-3');
  await button(tablet, 'Join').tap();
  await button(tablet, 'Agree and continue').tap();

  await tablet.getByRole('tab', { name: 'Apps' }).tap();
  await button(tablet, 'Visit planner').tap();
  await phone.goto('/base/bseDemo000000000001/app/appDemo000000000001?page=chat');
  await phone.getByText('App chat · v4').waitFor();
  await send(tablet, 'Show the phone numbers');
  await phone.getByText('Noor Haddad').waitFor();
  await phone.getByText('App chat · v5').waitFor();

  await button(tablet, 'View app').tap();
  const app = tablet.frameLocator('iframe[title="Visit planner"]').last();
  await app.getByText('Version 5').waitFor();
  await tablet.getByRole('tab', { name: 'Live' }).tap();
  await app.getByText('Version 3').waitFor();
  await button(tablet, 'Back').tap();
  await tablet.getByRole('tab', { name: 'Routine' }).tap();
  // The newest run is the one that the phone has started.
  await tablet.getByText('Morning summary').last().tap();
  await tablet.getByText('I have looked at Morning summary').waitFor();

  await phone.goto('/base/bseDemo000000000005/invite');
  await phone.getByRole('textbox', { name: 'Emails, separated by space or return' }).fill('new@orvane.example');
  await button(phone, 'Send invitations').tap();
  await phone.getByText('Invitations sent').waitFor();
  await tablet.goto('/notifications');
  await tablet.getByText('Mira Okafor invited you to Reading list').tap();
  await button(tablet, 'Books').waitFor();
  expect(await tablet.getByText('Okafor & Lindqvist').count()).toBe(0);

  await phone.goto('/space/spcDemo000000000001/invite');
  await phone.getByRole('textbox', { name: 'Search members' }).fill('Noor');
  await phone.getByText('Members · 1').waitFor();
  await phone.getByText('Creator ⌄').last().tap();
  const isChanged = phone.waitForResponse((response) => response.request().method() === 'PATCH');
  await phone.getByRole('dialog').getByText('Viewer').tap();
  await phone.getByText('Viewer ⌄').waitFor();
  await isChanged;
  await tablet.goto('/base/bseDemo000000000001/app/appDemo000000000001');
  await app.getByText('Version 3').waitFor();
  expect(await composer(tablet).count()).toBe(0);
});
