import { setUpBrowser } from './browser';
import { pasteImage } from './paste-image';
import { startSession } from './sign-in';

const browser = setUpBrowser('dist/gallery');

async function open() {
  const page = await browser.open('/composer');
  await startSession(page);
  // Only the first composer of the page shows what it has sent.
  return {
    page,
    input: page.getByRole('textbox', { name: 'Message Nuvik' }).first(),
    send: page.getByRole('button', { name: 'Send' }).first(),
  };
}

test('the field grows with its text up to a limit, and is one line again after sending', async () => {
  const { page, input, send } = await open();
  const height = async () => (await input.boundingBox())!.height;
  const line = await height();
  await input.pressSequentially('One\nTwo');
  expect(await height()).toBe(line + 22);
  await input.pressSequentially('\n3\n4\n5\n6\n7\n8');
  expect(await height()).toBe(132);

  await send.click();
  expect([await input.inputValue(), await height()]).toEqual(['', line]);
  // The next message can be typed while the last one is still being sent.
  await input.pressSequentially('Next');
  await page.getByText('Sent: One').waitFor();
  expect(await input.inputValue()).toBe('Next');
});

test('when a button takes the place of another one, the buttons beside it do not move', async () => {
  const { page } = await open();
  const left = async () => (await page.getByRole('button', { name: 'Model & intelligence' }).nth(2).boundingBox())!.x;
  await page.getByRole('button', { name: 'Voice input' }).nth(2).waitFor();
  const before = await left();
  await page.getByRole('textbox', { name: 'Message Nuvik' }).nth(2).pressSequentially('Hi');
  // The end of a transition could still move the buttons seconds later.
  await page.waitForTimeout(4000);
  expect([await page.getByRole('button', { name: 'Stop' }).count(), await left()]).toEqual([0, before]);
});

test('a refused message can be edited at once, wherever the caret is', async () => {
  const { page, input, send } = await open();
  await page.getByRole('button', { name: 'Accepts' }).click();
  await input.pressSequentially('Hello');
  await send.click();
  await page.waitForFunction(() => (document.activeElement as HTMLTextAreaElement).value === 'Hello');
  await page.keyboard.type('!');
  await page.keyboard.press('Home');
  await page.keyboard.type('Oh, ');
  expect(await input.inputValue()).toBe('Oh, Hello!');
});

test('a pasted picture is uploaded and sent, unless it was copied together with a text', async () => {
  const { page, input, send } = await open();
  await input.focus();
  await pasteImage(page, 'Copied cells');
  await pasteImage(page);
  await send.click();
  await page.getByText(/Sent: @att\[image.png\]\(token:[^;]+;type:image\/png;size:64;path:[^)]+\)$/).waitFor();
});

test('the model and the effort are picked in one sheet', async () => {
  const { page } = await open();
  const chip = page.getByRole('button', { name: 'Model & intelligence' }).first();
  await chip.click();
  // The sheet begins at its title, where a blank picks nothing.
  await page.getByRole('dialog').locator(':focus:has(h1)').waitFor();
  await page.keyboard.type('a b');
  await page.getByRole('tab', { name: 'High', exact: true }).click();
  await page.getByRole('button', { name: /^Lite/ }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  expect(await chip.textContent()).toBe('LiteHigh');
});
