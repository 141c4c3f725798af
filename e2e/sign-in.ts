import type { Page } from 'playwright-core';

/** Signs the page's browser in as the demo user, and past the question for consent. */
export async function signIn(page: Page) {
  await page.request.post('/api/auth/signin', {
    data: { email: 'demo@orvane.example', password: 'orvane-demo-1' },
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  await page.getByText('Weekly report for the board').first().waitFor();
}
