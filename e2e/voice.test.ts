import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { fingerOn } from './finger';
import { signIn, signInAtNewChat } from './sign-in';
import { writeSound } from './spoken-sound';

const folder = mkdtempSync(join(tmpdir(), 'orvane-voice-'));
const sound = join(folder, 'sound.wav');
writeSound(sound);
afterAll(() => rmSync(folder, { recursive: true }));

// The file takes the place of the browser's microphone, and is played again and again.
const browser = setUpBrowser('dist/web', [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-audio-capture=${sound}`,
]);

const SPOKEN = 'Which customers did not answer yet?';

/** Collects all open microphones, so that `isListening` can tell whether one is in use. */
function watchMicrophone() {
  const tracks: MediaStreamTrack[] = [];
  const { mediaDevices } = navigator;
  const open = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = (constraints) =>
    open(constraints).then((stream) => {
      tracks.push(...stream.getTracks());
      return stream;
    });
  Object.assign(window, { isListening: () => tracks.some(({ readyState }) => readyState === 'live') });
}
const isListening = (page: Page) =>
  page.evaluate(() => (window as unknown as { isListening: () => boolean }).isListening());
/** Waits until the microphone is open or closed, which takes a moment on a busy machine. */
const listens = (page: Page, isOpen = true) => page.waitForFunction(`isListening() === ${isOpen}`);

test('spoken words go into the composer, after holding the field or pressing the button, and the microphone closes each time', async () => {
  const page = await browser.open('about:blank');
  await page.addInitScript(watchMicrophone);
  await signIn(page);
  await page.getByText('Weekly report for the board').first().click();
  const surface = page.getByRole('button', { name: 'Message Nuvik', includeHidden: true });
  let sent = 0;
  page.on('request', (request) => request.url().endsWith('/audio') && sent++);

  // The user slides up to cancel, so nothing is sent.
  await surface.hover();
  await page.mouse.down();
  await page.getByText('Release to transcribe, slide up to cancel').waitFor();
  await listens(page);
  await page.waitForTimeout(600);
  await page.mouse.move(200, 500);
  await page.getByText('Release to cancel').waitFor();
  await page.mouse.up();
  await page.getByRole('alert', { name: 'Cancelled' }).waitFor();
  await listens(page, false);

  // While the waves still sink below the edge, the page can be scrolled by a little, and the pointer would miss the field.
  await page.getByText('Release to cancel').waitFor({ state: 'detached' });
  await surface.hover();
  await page.mouse.down();
  await listens(page);
  await page.waitForTimeout(1500);
  await page.mouse.up();
  await page.waitForFunction((text) => (document.activeElement as HTMLTextAreaElement).value === text, SPOKEN);
  expect([sent, await isListening(page)]).toEqual([1, false]);

  // The bars have to follow the sound: high during the tone, and low in the silence after it. The wait is for the caret: while
  // it still moves to the end of the words, a press would count as one that selects text.
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'Voice input' }).click();
  const accept = page.getByRole('button', { name: 'Finish recording' });
  await accept.waitFor();
  await page.waitForTimeout(2500);
  const bars = await accept.evaluate((button) =>
    [...button.previousElementSibling!.querySelectorAll('path')].at(-1)!.getAttribute('d'),
  );
  const heights = [...bars!.matchAll(/v(\d+)/g)].map(([, height]) => Number(height)).slice(-30);
  expect([Math.min(...heights), Math.max(...heights)]).toEqual([1, 22]);
  await accept.click();
  await page.waitForFunction(
    (text) => (document.activeElement as HTMLTextAreaElement).value === text,
    `${SPOKEN} ${SPOKEN}`,
  );
  expect(await isListening(page)).toBe(false);
});

test('spoken words reach the composer, even if the user has left the chat meanwhile and come back', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.request.post('/demo/faults', { data: { path: '/audio$', delayMs: 4000 } });
  await page.getByText('Weekly report for the board').first().click();
  await page.getByRole('button', { name: 'Voice input' }).click();
  const accept = page.getByRole('button', { name: 'Finish recording' });
  await accept.waitFor();
  await page.waitForTimeout(500);
  await accept.click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByText('Weekly report for the board').first().click();
  await page.waitForFunction((text) => document.querySelector('textarea')?.value === text, SPOKEN);
});

test('words that are spoken while a question opens reach the composer, and the finger answers nothing as it leaves', async () => {
  const page = await browser.open('about:blank');
  await signInAtNewChat(page);
  const field = page.getByRole('textbox', { name: 'Message Nuvik' });
  await field.fill('Ask me a quick question');
  await page.request.put('/demo/pace', { data: 2000 });
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('button', { name: 'Stop' }).waitFor();
  // With a keyboard, the field keeps the focus.
  await field.blur();
  const surface = page.getByRole('button', { name: 'Message Nuvik', includeHidden: true });
  await surface.hover();
  const { x, y } = (await surface.boundingBox())!;
  const finger = await fingerOn(page);
  await finger('touchStart', { x: x + 50, y: y + 10 });
  await page.getByText('Release to transcribe, slide up to cancel').waitFor();
  await page.waitForTimeout(1000);
  await page.request.put('/demo/pace', { data: 15 });
  const skip = page.getByRole('button', { name: 'Skip' });
  await skip.waitFor();
  // For a moment, a card that has just come takes no touches.
  await page.waitForTimeout(1500);
  await finger('touchEnd');
  await skip.click();
  await page.getByText('All right, I go on without it.').waitFor();
  expect(await field.inputValue()).toBe(SPOKEN);
});

test('who cancels a recording by keyboard has the focus in the composer again', async () => {
  const page = await browser.open('about:blank', { hasTouch: false });
  await signIn(page);
  await page.getByText('Weekly report for the board').first().click();
  await page.getByRole('button', { name: 'Voice input' }).press('Enter');
  await page.getByRole('button', { name: 'Cancel recording' }).press('Enter');
  await page.locator('textarea:focus').waitFor();
});

test('with a mouse, a composer at rest can be held to talk, and a right-click opens the menu of its field', async () => {
  const page = await browser.open('about:blank', { hasTouch: false });
  await signIn(page, '/chat/bseDemo000000000001/chtDemo000000000001');
  // With a keyboard, the chat opens there.
  const field = page.locator('textarea:focus');
  await field.blur();
  const surface = page.getByRole('button', { name: 'Message Nuvik', includeHidden: true });
  await surface.hover();
  await page.mouse.down();
  await page.getByText('Release to transcribe, slide up to cancel').waitFor();
  await page.waitForTimeout(1500);
  await page.mouse.up();
  await page.waitForFunction((text) => (document.activeElement as HTMLTextAreaElement).value === text, SPOKEN);
  await field.fill('');
  await field.blur();

  const opened = page.evaluate(
    () =>
      new Promise((resolve) => addEventListener('contextmenu', ({ target }) => resolve((target as Element).tagName))),
  );
  await surface.click({ button: 'right' });
  expect(await opened).toBe('TEXTAREA');
  await field.waitFor();
});
