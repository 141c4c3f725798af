import { setUpBrowser } from './browser';
import { signIn, startSession } from './sign-in';
import { NEW_LOGIN } from '../demo-server/users';

const browser = setUpBrowser();

test('a new user finds their text again after a restart, and the agent gets their whole first request, only once', async () => {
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

test('the scenario guide scrolls to the finished request, and keeps its answers for the next one', async () => {
  const page = await browser.open('about:blank', { viewport: { width: 412, height: 740 } });
  await signIn(page, '/onboarding/leads?manual=1');
  const business = page.getByRole('textbox', { name: 'Company website or business description' });
  await business.fill('We mend bikes');
  await page.getByRole('button', { name: 'Review your request' }).tap();
  const start = page.getByRole('button', { name: 'Find potential customers' });
  const end = (await start.boundingBox())!.y;
  await page.waitForFunction((y) => {
    const { top, bottom } = document.querySelector('[aria-label="Edit your full request"]')!.getBoundingClientRect();
    return bottom - top > 100 && bottom < y;
  }, end);

  await start.click();
  await page.getByText('My business: We mend bikes').first().waitFor();
  await page.goto('/onboarding/leads?manual=1');
  expect(await business.inputValue()).toBe('We mend bikes');
});
