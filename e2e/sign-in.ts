import type { Page } from 'playwright-core';

import { DEMO_LOGIN } from '../demo-server/users';

/** Gives the page's browser a session, without any page. */
export const startSession = (page: Page, login = DEMO_LOGIN) => page.request.post('/api/auth/signin', { data: login });

/** Signs the page's browser in as the demo user, and past the question for consent. */
export async function signIn(page: Page) {
  await startSession(page);
  await page.goto('/');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  await page.getByText('Weekly report for the board').first().waitFor();
}
