import { PHONE, setUpBrowser } from './browser';
import { signIn, signInAtNewChat } from './sign-in';

const browser = setUpBrowser();

test('a question about a base opens its chat on a sheet, and goes on beside the base in a wide window', async () => {
  const page = await browser.open();
  await signIn(page, '/base/bseDemo000000000001');
  await page.getByRole('textbox', { name: 'Ask Nuvik in "Customer onboarding"…' }).fill('Which tables hold customers?');
  await page.getByRole('button', { name: 'Send' }).last().tap();
  await page.getByText('Here is a short overview').waitFor();
  await page.getByRole('button', { name: 'Collapse' }).tap();
  await page.getByRole('button', { name: 'Which tables hold customers?', exact: true }).waitFor();

  // The bar now continues the same chat, and its text stays when the size of the window changes.
  await page.getByRole('textbox', { name: 'Keep talking to Nuvik…' }).last().fill('And companies?');
  await page.setViewportSize({ width: 1280, height: 800 });
  expect(await page.getByRole('textbox').last().inputValue()).toBe('And companies?');
  await page.setViewportSize(PHONE.viewport!);
  await page.getByRole('button', { name: 'Send' }).last().tap();
  await page.getByText('You asked: And companies?').waitFor();
  expect(await page.getByText('Which tables hold customers?', { exact: true }).count()).toBeGreaterThan(0);

  // A message that is sent from the bar comes into view, even if a long reply stands above it.
  const stop = page.getByRole('button', { name: 'Stop' });
  await stop.waitFor({ state: 'detached' });
  await page.getByRole('textbox').last().fill('Write 9 paragraphs');
  await page.getByRole('button', { name: 'Send' }).last().tap();
  await stop.waitFor();
  await stop.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Collapse' }).tap();
  await page.getByRole('textbox').first().fill('And then?');
  await page.getByRole('button', { name: 'Send' }).first().tap();
  await page.getByText('You asked: And then?').waitFor();
  await page.waitForTimeout(800);
  expect((await page.getByText('And then?', { exact: true }).first().boundingBox())!.y).toBeLessThan(200);
});

test('a question is sent even if the user leaves its project at once', async () => {
  const page = await browser.open();
  await signIn(page);
  await page.route(/\/chat\/create/, async (route) => {
    await page.getByRole('textbox').last().waitFor({ state: 'detached' });
    await route.continue();
  });
  await page.getByRole('button', { name: 'Open the contents of "Customer onboarding"' }).tap();
  await page.getByRole('textbox', { name: 'Ask Nuvik in "Customer onboarding"…' }).fill('Who has yet to pay?');
  await page.getByRole('button', { name: 'Send' }).last().tap();
  await page.getByRole('button', { name: 'Back' }).last().tap();
  // The chat got its name from the question.
  await page.getByText('Who has yet to pay?').first().tap();
  await page.getByText('You asked: Who has yet to pay?').waitFor();
});

test('the bar says that the agent waits, and what is sent from there does not end the question', async () => {
  const page = await browser.open();
  await signInAtNewChat(page);
  await page.getByRole('textbox').fill('Ask me a question');
  await page.getByRole('button', { name: 'Send', disabled: false }).last().tap();
  const question = page.getByText('Which customers shall I write to?').filter({ visible: true });
  await question.waitFor();
  await page.getByRole('button', { name: 'Contents' }).tap();
  const tab = page.getByRole('button', { name: /, Waiting for your reply$/ });
  await tab.waitFor();
  await page.getByRole('textbox', { name: 'Keep talking to Nuvik…' }).first().fill('Also in Oslo');
  await page.getByRole('button', { name: 'Send', disabled: false }).first().tap();

  await question.waitFor();
  await page.getByText('Customer onboarding · Waiting for your reply').waitFor();
  await page.getByRole('radio', { name: 'All' }).tap();
  await page.getByRole('button', { name: 'Skip' }).tap();
  await page.getByText('I go on with: All.').last().waitFor();
  await tab.waitFor({ state: 'detached' });
  const composer = page.getByRole('textbox', { name: 'Keep talking to Nuvik…' }).last();
  await composer.waitFor();
  expect(await composer.inputValue()).toBe('Also in Oslo');
});
