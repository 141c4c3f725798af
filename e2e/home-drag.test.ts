import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { clockOf } from './clock';
import { type Finger, fingerOn } from './finger';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const CHATS = ['Fehlende Teile', 'Проверка остатков на складе'];

/** The middle of a row that has stayed in its place for a moment: what comes in above may still push it down. */
async function middleOf(page: Page, name: string) {
  const row = page.getByRole('button', { name }).last();
  // This does not tap: it only waits until a finger would reach the row.
  await row.tap({ trial: true });
  for (let lastY: number | undefined; ; await page.waitForTimeout(300)) {
    const { x, y, height } = (await row.boundingBox())!;
    if (y === lastY) return { x: x + 100, y: y + height / 2 };
    lastY = y;
  }
}

/** Holds a row with a finger, moves it to a height of the screen and lets it go. */
async function dragWith(touch: Finger, page: Page, name: string, to?: number) {
  const { x, y } = await middleOf(page, name);
  await touch('touchStart', { x, y });
  await page.getByText(/^Drop here/).waitFor();
  for (let step = 1; to && step <= 5; step++) await touch('touchMove', { x, y: y + ((to - y) * step) / 5 });
  await touch('touchEnd');
}

/** The same, and waits until the row has landed. */
async function drag(page: Page, name: string, to?: number) {
  await dragWith(await fingerOn(page), page, name, to);
  await page.waitForTimeout(500);
}

/** Waits until this chat stands above the other one of `CHATS`. */
const isFirst = (page: Page, name: string) =>
  page
    .getByRole('button', { name: new RegExp(`^(${CHATS.join('|')})`) })
    .first()
    .and(page.getByRole('button', { name }))
    .waitFor();

test('everything that a finger can do also works with a mouse or a keyboard', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.reload();
  const row = page.getByRole('button', { name: CHATS[0] });
  await row.waitFor();
  await page.getByRole('button', { name: 'Settings, Unread' }).waitFor();
  await page.waitForTimeout(1000);
  await page.keyboard.press('Tab');
  expect(await page.evaluate('document.activeElement.ariaLabel')).toBe('Settings, Unread');

  const rename = page.getByRole('dialog').getByRole('button', { name: 'Rename' });
  await row.click({ button: 'right' });
  await rename.waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await isFirst(page, CHATS[0]);
  await row.focus();
  // The row keeps the focus, so the next key moves it again. The server has to hear of both moves: the next test begins with them.
  for (const [key, first] of [
    ['Alt+ArrowDown', CHATS[1]],
    ['Alt+ArrowUp', CHATS[0]],
  ]) {
    const isMoved = page.waitForResponse(/\/order$/);
    await page.keyboard.press(key);
    await isFirst(page, first);
    await isMoved;
  }
});

test('a chat is held and dragged to another place, and goes back when the server refuses', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await isFirst(page, CHATS[0]);
  const isMoved = page.waitForResponse(/\/order$/);
  await drag(page, CHATS[0], (await middleOf(page, CHATS[1])).y + 15);
  await isFirst(page, CHATS[1]);
  await isMoved;

  await page.request.post('/demo/faults', { data: { path: '/order', status: 503 } });
  await drag(page, CHATS[0], (await middleOf(page, CHATS[1])).y - 15);
  await page.getByText('The server is not available').waitFor();
  await page.getByRole('button', { name: 'OK' }).tap();
  await isFirst(page, CHATS[1]);
  await page.reload();
  await isFirst(page, CHATS[1]);
});

test("a scroll doesn't drag a chat, even if its first move is as long as that of a drag", async () => {
  const page = await browser.open('about:blank');
  const clock = await clockOf(page);
  await signIn(page);
  const { x, y } = await middleOf(page, CHATS[0]);
  const touch = await fingerOn(page);
  await clock.stop();
  await touch('touchStart', { x, y });
  for (const [way, ms] of [
    [15, 100],
    [40, 1000],
  ]) {
    await touch('touchMove', { x, y: y - way });
    await clock.pass(ms);
    expect(await page.getByText(/^Drop here/).count()).toBe(0);
  }
  await touch('touchEnd');
});

test('a chat is dragged to the top to pin it, and held to open its menu', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await drag(page, 'Fehlende Teile', 95);
  await page.getByRole('button', { name: 'Fehlende Teile, Pinned' }).nth(1).waitFor();
  await drag(page, 'Fehlende Teile');
  await page.getByRole('dialog').getByRole('button', { name: 'Unpin' }).tap();
  await page.getByRole('button', { name: 'Fehlende Teile', exact: true }).waitFor();
});

test('a tap right after a drag opens no chat, but works beside the list', async () => {
  const page = await browser.open('about:blank', { isQuick: true });
  await signIn(page);
  const apps = page.getByRole('tab', { name: 'Apps' });
  const chat = await middleOf(page, 'Weekly report');
  const { x, y } = (await apps.boundingBox())!;
  // The taps come at once, however slow the machine is.
  const now = Date.now();
  const touch = await fingerOn(page, () => now);
  await dragWith(touch, page, CHATS[0], (await middleOf(page, CHATS[1])).y + 15);
  for (const place of [chat, { x: x + 20, y: y + 10 }]) {
    await touch('touchStart', place);
    await touch('touchEnd');
  }
  await apps.and(page.getByRole('tab', { selected: true })).waitFor();
});

test('a chat that another device deletes disappears, even while a finger holds it', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  await page.getByRole('button', { name: CHATS[0] }).click();
  await page.waitForURL('**/chat/**');
  const [, , baseId, chatId] = new URL(page.url()).pathname.split('/');
  await page.getByRole('button', { name: 'Back' }).click();

  const touch = await fingerOn(page);
  await touch('touchStart', await middleOf(page, CHATS[0]));
  await page.getByText('Drop here to pin').waitFor();
  await page.request.delete(`/api/base/${baseId}/chat/${chatId}/delete`);
  await page.getByText('Drop here to pin').waitFor({ state: 'detached' });
  await page.getByText(CHATS[0]).waitFor({ state: 'detached' });
});

test('when a chat was held but not moved, its menu stays open after the finger has gone', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  const touch = await fingerOn(page);
  await touch('touchStart', await middleOf(page, 'Weekly report for the board, Pinned'));
  const unpin = page.getByRole('dialog').getByRole('button', { name: 'Unpin' });
  await unpin.waitFor();
  await touch('touchEnd');
  // This is the time that a sheet takes to close.
  await page.waitForTimeout(500);
  await unpin.tap();
  await page.getByText('Pinned', { exact: true }).waitFor({ state: 'detached' });
});
