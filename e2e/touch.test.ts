import type { BrowserContextOptions, Locator, Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { fingerOn } from './finger';
import { signIn, signInAtNewChat } from './sign-in';

const browser = setUpBrowser();

const BASE = 'bseDemo000000000001';

/** The times between the two taps, in milliseconds. */
const GAPS = [60, 300];

async function tapTwice(page: Page, control: Locator, gap: number) {
  // This does not tap: it only waits until the control stands still.
  await control.tap({ trial: true });
  const { x, y, width, height } = (await control.boundingBox())!;
  let now = Date.now();
  const touch = await fingerOn(page, () => now);
  for (const drift of [0, 4]) {
    await touch('touchStart', { x: x + width / 2 + drift, y: y + height / 2 });
    await touch('touchEnd');
    now += gap;
    await page.waitForTimeout(gap);
  }
}

async function startChat(prompt: string, options?: BrowserContextOptions) {
  const page = await browser.open('about:blank', { isQuick: true, ...options });
  await signInAtNewChat(page);
  await page.getByRole('textbox', { name: 'Message Nuvik' }).fill(prompt);
  return { page, send: page.getByRole('button', { name: 'Send', disabled: false }).last() };
}

test.each(GAPS)('a message that is sent with a double tap (%i ms) gets its whole reply', async (gap) => {
  const { page, send } = await startChat('Ask me a question');
  await tapTwice(page, send, gap);
  const option = page.getByRole('radio', { name: 'Only new ones' });
  await option.waitFor();

  // The options of the next question appear where those of the first one were, and must not get the second tap.
  await tapTwice(page, option, gap);
  await page.getByRole('checkbox', { name: 'English' }).tap();
  await page.getByRole('button', { name: 'Submit' }).tap();
  await page.getByText('I go on with: Only new ones; English.').waitFor();
});

test('a card of the agent takes no touch that was meant for the composer in its place', async () => {
  const { page, send } = await startChat('Ask me a question', { reducedMotion: 'reduce' });
  /** What a finger would touch at the first option, as soon as that is there. */
  const touched = page.evaluate(
    () =>
      new Promise((resolve) => {
        const look = () => {
          const option = document.querySelector('[role="radio"]');
          if (!option) return requestAnimationFrame(look);
          const { x, y } = option.getBoundingClientRect();
          const element = document.elementFromPoint(x + 9, y + 9);
          resolve({ isOption: option.contains(element), isCard: element?.contains(option) });
        };
        look();
      }),
  );
  await send.tap();
  expect(await touched).toEqual({ isOption: false, isCard: true });
  // A moment later the user has seen the card.
  await page.getByRole('radio', { name: 'Only new ones' }).tap();
  await page.getByRole('checkbox', { name: 'English' }).waitFor();
});

test('a dialog outlives the touch that opened it, and goes with a press beside it', async () => {
  const page = await browser.open('about:blank', { isQuick: true });
  await signIn(page, `/base/${BASE}/invite`);
  const row = page.getByText('jonas@orvane.example');
  // By then the row stays where it is, and has its menu.
  await page.getByText('No invite links yet').waitFor();
  await page.getByRole('button', { name: /^Jonas Lindqvist, \w+$/, disabled: false }).tap({ trial: true });
  const { x, y } = (await row.boundingBox())!;
  const touch = await fingerOn(page);
  await touch('touchStart', { x, y });
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  await touch('touchEnd');
  await page.waitForTimeout(700);
  await dialog.getByRole('heading').tap();
  await page.touchscreen.tap(200, 20);
  await dialog.waitFor({ state: 'detached' });
  await row.waitFor();
});

test('a setting switches once with each touch, on its name or on the switch itself, and once with each key', async () => {
  const page = await browser.open();
  await signIn(page, '/settings');
  const setting = page.getByRole('switch', { name: 'Email notifications' });
  const { width, height } = (await setting.boundingBox())!;
  const touch = (x: number) => () => setting.tap({ position: { x, y: height / 2 } });
  const press = (key: string) => () => setting.press(key);
  let isOn = await setting.isChecked();
  for (const turn of [touch(60), touch(width - 40), press('Space'), press('Enter')]) {
    await turn();
    await page.waitForTimeout(300);
    isOn = !isOn;
    expect(await setting.isChecked()).toBe(isOn);
  }
});

test('one finger also leads sideways through a page that two fingers have enlarged', async () => {
  const page = await browser.open('about:blank', { isMobile: true });
  await signIn(page, `/chat/${BASE}/chtDemo000000000060`);
  await page.getByText('Answer 400.').waitFor();
  const session = await page.context().newCDPSession(page);
  await session.send('Input.synthesizePinchGesture', { x: 200, y: 400, scaleFactor: 2, relativeSpeed: 300 });
  const left = () => page.evaluate(() => visualViewport!.offsetLeft);
  expect(await left()).toBeGreaterThan(50);
  const touch = await fingerOn(page);
  await touch('touchStart', { x: 100, y: 400 });
  for (let x = 110; x <= 300; x += 10) await touch('touchMove', { x, y: 400 });
  await touch('touchEnd');
  await page.waitForFunction(() => visualViewport!.offsetLeft === 0);
});
