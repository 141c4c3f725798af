import { setUpBrowser } from './browser';
import { startSession } from './sign-in';
import { NEW_LOGIN } from '../demo-server/users';

const browser = setUpBrowser();

test('a new user finds what they typed after a restart, and the agent gets their first request whole and once', async () => {
  const page = await browser.open();
  await startSession(page, NEW_LOGIN);
  await page.goto('/');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  await page.getByText('Customer prospecting').tap();
  const business = page.getByRole('textbox', { name: 'Company website or business description' });
  await business.fill('We mend bikes: 50% off & more');

  await page.reload();
  expect(await business.inputValue()).toBe('We mend bikes: 50% off & more');
  await page.getByRole('button', { name: 'Find potential customers' }).dblclick();
  await page.getByText('My business: We mend bikes: 50% off & more').first().waitFor();
  await page.getByText('Reply finished').waitFor({ state: 'attached' });
  expect(await page.getByText('You asked:').count()).toBe(1);

  await page.getByRole('button', { name: 'Back' }).tap();
  await page.getByRole('button', { name: 'New project, Collapse' }).waitFor();
  expect(new URL(page.url()).pathname).toBe('/');
});
