import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

test('what the home does not need comes after it, and is asked for until it is here', async () => {
  const page = await browser.open('about:blank');
  let asked = 0;
  await page.route('**/other-screens*', (route) => (++asked < 3 ? route.abort() : route.continue()));
  await signIn(page);
  await page.getByText('Weekly report for the board').click();
  await page.getByRole('progressbar').waitFor();
  await page.getByRole('textbox', { name: 'Message' }).waitFor();
  expect(asked).toBe(3);
});
