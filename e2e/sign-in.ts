import type { Page } from 'playwright-core';

import { PAST_CONSENT } from './browser';
import { DEMO_LOGIN } from '../demo-server/users';

/** Gives the page's browser a session, without any page. */
export const startSession = (page: Page, login = DEMO_LOGIN) => page.request.post('/api/auth/signin', { data: login });

/** Signs in as a user does, in the window that the client opens for it. */
export async function signInByHand(page: Page) {
  await page.getByRole('button', { name: 'Sign in with email' }).click();
  const popup = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  const form = await popup;
  await form.getByLabel('Password').fill(DEMO_LOGIN.password);
  await form.getByRole('button', { name: 'Sign in' }).click();
}

/** Signs the page's browser in as the demo user, who has given their consent. */
export async function signIn(page: Page, path = '/') {
  await startSession(page);
  await page.context().addInitScript(PAST_CONSENT);
  await page.goto(path);
  if (path === '/') await page.getByText('Weekly report for the board').first().waitFor();
}

/** Signs in at a chat of its own, so that no test finds what another has said. */
export async function signInAtNewChat(page: Page, query = '') {
  await startSession(page);
  const base = 'bseDemo000000000001';
  const { chatId } = await (await page.request.post(`/api/base/${base}/chat/create`, { data: {} })).json();
  await signIn(page, `/chat/${base}/${chatId}${query}`);
}
