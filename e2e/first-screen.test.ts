import { setUpBrowser } from './browser';

const browser = setUpBrowser();

test('the first screen tells which server it talks to', async () => {
  const page = await browser.open();
  await page.getByRole('heading', { name: 'Orvane demo' }).waitFor();
});

test('without an answer it says so and tries again', async () => {
  const page = await browser.open('about:blank');
  await page.route('**/api/admin/setting/public', (route) => route.fulfill({ status: 503, body: 'Under repair' }));
  await page.goto('/');
  await page.getByText('Under repair').waitFor();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('heading', { name: 'Orvane demo' }).waitFor();
});
