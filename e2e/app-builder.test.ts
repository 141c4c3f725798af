import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

test('an app grows with what is said to the agent; its first message is said once, though the user leaves at once', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.request.put('/demo/pace', { data: 5 });
  const said: string[] = [];
  page.on('request', (request) => /\/app\/\w+\/chat$/.test(request.url()) && said.push(request.method()));

  await page.getByRole('tab', { name: 'Apps' }).click();
  await page.getByRole('button', { name: 'New chat' }).last().click();
  await page.getByRole('textbox').fill('Quiz for new people');
  await page.getByRole('button', { name: 'Send' }).dblclick();
  await page.waitForURL(/\/app\//);
  await page.goBack();
  await page.getByRole('button', { name: /Quiz for new people/ }).click();
  await page.getByText('Version 1 is ready').waitFor();

  // While one fades into the next there are two.
  const app = page.locator('iframe[title="Quiz for new people"]').last().contentFrame();
  await page.getByRole('button', { name: 'View app' }).click();
  await app.getByText('Quiz for new people').last().waitFor();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await page.getByRole('textbox').fill('Larger letters');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('button', { name: 'View app' }).click();
  await app.getByText('Larger letters').waitFor();
  expect(said).toEqual(['POST', 'POST']);
});
