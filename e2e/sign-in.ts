import type { Page } from 'playwright-core';

import { PAST_CONSENT } from './browser';
import { DEMO_LOGIN } from '../demo-server/users';

/** Gives the browser of this page a session, without going through any page. */
export const startSession = (page: Page, login = DEMO_LOGIN) => page.request.post('/api/auth/signin', { data: login });

/** Signs in through the window that the client opens, as a user does. */
export async function signInByHand(page: Page) {
  await page.getByRole('button', { name: 'Sign in with email' }).click();
  const popup = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  const form = await popup;
  await form.getByLabel('Password').fill(DEMO_LOGIN.password);
  await form.getByRole('button', { name: 'Sign in' }).click();
}

/** Signs in as the demo user, who has already agreed to the use of AI. */
export async function signIn(page: Page, path = '/') {
  await startSession(page);
  await page.context().addInitScript(PAST_CONSENT);
  await page.goto(path);
  if (path === '/') await page.getByText('Weekly report for the board').first().waitFor();
}

/** Signs in and opens a new chat, so that no test sees the messages of another one. */
export async function signInAtNewChat(page: Page, query = '') {
  await startSession(page);
  const base = 'bseDemo000000000001';
  const { chatId } = await (await page.request.post(`/api/base/${base}/chat/create`, { data: {} })).json();
  await signIn(page, `/chat/${base}/${chatId}${query}`);
}
