import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

test('a reply that ends after its chat was left shows on the home, and its banner leads back', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.getByRole('button', { name: 'Fehlende Teile' }).click();
  await page.request.put('/demo/pace', { data: 200 });
  await page.getByLabel('Message Nuvik').fill('Write a long answer');
  await page.getByRole('button', { name: 'Send', disabled: false }).click();
  await page.getByRole('button', { name: 'Stop' }).waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Fehlende Teile, Generating' }).waitFor();

  await page.request.put('/demo/pace', { data: 0 });
  await page.getByRole('button', { name: 'Fehlende Teile, Reply finished' }).click();
  await page.waitForURL(/\/chat\/.*name=Fehlende/);
});

test('chats are found by name, among those that no list shows yet', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.getByRole('button', { name: 'Search chats' }).click();
  await page.getByRole('heading', { name: 'Recent' }).waitFor();
  await page.getByRole('textbox', { name: 'Search chats' }).fill('WEEK 1 ');
  await page.getByRole('button', { name: 'Open tickets, week 1', exact: true }).click();
  await page.waitForURL(/\/chat\/.*name=Open/);
});
