import { setUpBrowser } from './browser';

const browser = setUpBrowser();

test('at the first start the tour leads to the sign-in, and a later start continues where the user left it', async () => {
  const page = await browser.open('/', { isFirstRun: true });
  const tour = page.frameLocator('iframe[title="Orvane welcome tour"]');
  const next = tour.getByRole('button', { name: 'Next scene' });
  const atRest = tour.locator('[aria-disabled=false]');
  await next.waitFor();
  // Nothing was pressed before.
  await page.keyboard.press('ArrowRight');
  await tour.getByRole('group', { name: 'Track competitors' }).waitFor();
  await atRest.waitFor();

  await page.reload();
  await tour.getByRole('group', { name: 'Track competitors' }).waitFor();
  // The Tab key finds the button only once, and the button keeps the focus while the cards turn.
  await next.focus();
  for (const card of ['Delegate to AI', 'Build an app']) {
    await page.keyboard.press('Enter');
    await tour.getByRole('group', { name: card }).waitFor();
    await atRest.waitFor();
  }
  await tour.getByRole('button', { name: 'Continue to sign in' }).tap();
  await page.getByRole('button', { name: 'Sign in' }).first().waitFor();

  await page.reload();
  await page.getByRole('button', { name: 'Sign in' }).first().waitFor();
  expect(await page.locator('iframe').count()).toBe(0);
});
