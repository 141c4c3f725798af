import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { clockOf } from './clock';
import { holdBack } from './hold-back';
import { pasteImage } from './paste-image';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a notification leaves the inbox when it is read, and its link opens', async () => {
  const page = await browser.open('about:blank');
  await signIn(page, '/notifications');
  await page.getByRole('button', { name: 'The server is down' }).click();
  await page.getByRole('button', { name: 'The server is down' }).waitFor({ state: 'detached' });
  await button(page, 'Mark all read').click();
  await page.getByText('No notifications').waitFor();
  expect(await button(page, 'Mark all read').count()).toBe(0);

  await page.getByRole('tab', { name: 'Read', exact: true }).click();
  await page.context().route('https://orders.example/**', (route) => route.fulfill({ body: 'Order' }));
  const popup = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Order 2107 was shipped' }).first().click();
  await (await popup).waitForURL('https://orders.example/2107');
});

test('an archived chat is restored or deleted, by swipe and by long press', async () => {
  const page = await browser.open('about:blank');
  const clock = await clockOf(page);
  await signIn(page, '/archived');
  await page.getByText('(60)').waitFor();

  // The last ten chats come with the second page.
  const last = page.getByText('Tagesbestand 60', { exact: true });
  await page.mouse.move(200, 500);
  while (!(await last.isVisible())) {
    await page.mouse.wheel(0, 2000);
    // A browser only draws further rows when it is not busy.
    await page.waitForTimeout(200);
  }
  await page.mouse.wheel(0, -10_000);

  const row = page.getByText('Tagesbestand 1', { exact: true });
  // This does not tap: it only waits until the row stands still.
  await row.tap({ trial: true });
  const { x, y } = (await row.boundingBox())!;
  const restore = async () => {
    await page.mouse.move(x + 300, y);
    // Whoever is slow to move opens the menu.
    await clock.stop();
    await page.mouse.down();
    await page.mouse.move(x + 20, y, { steps: 10 });
    await page.mouse.up();
    await clock.goOn();
    await button(page, 'Restore').first().click();
  };
  await page.request.post('/demo/faults', { data: { path: '/restore$', status: 503 } });
  await restore();
  await button(page, 'OK').click();
  // After the refusal the row can be opened again at once.
  await restore();
  await page.getByText('Chat restored').waitFor();
  await page.getByText('(59)').waitFor();

  await page.getByText('Tagesbestand 2', { exact: true }).click({ delay: 700 });
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog', { name: 'Tagesbestand 2' }).getByRole('button', { name: 'Delete' }).click();
  await page.getByText('(58)').waitFor();
  expect(await page.getByText('Tagesbestand 2', { exact: true }).count()).toBe(0);
});

test('a tapped notification opens its chat, whether the client was running or not', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  const [base] = await (await page.request.get('/api/base/access/all')).json();
  const { history } = await (await page.request.get(`/api/base/${base.id}/chat/history?limit=20`)).json();
  const about = (name: string) => {
    const chatId = history.find((chat: { name: string }) => chat.name === name).id;
    return { id: chatId, sentAt: 1, data: { type: 'chat', baseId: base.id, chatId } };
  };
  const shows = (name: string) => page.getByText(`I have looked at ${name}`).waitFor();

  // At every start, the system reports the last tapped notification again. The client must open it only once.
  await page.addInitScript((lastTapped) => {
    globalThis.notificationTray = { lastTapped };
  }, about('Find duplicate customers'));
  await page.reload();
  await shows('Find duplicate customers');
  await button(page, 'Back').click();
  await page.getByText('Weekly report for the board').waitFor();
  await page.reload();
  await page.getByText('Weekly report for the board').waitFor();

  await page.evaluate((tapped) => globalThis.notificationTray!.tap!(tapped), about('Welcome mails for new customers'));
  await shows('Welcome mails for new customers');
});

test('a file that fills the window closes with each tap on a notification, and with "Back" of the browser', async () => {
  const page = await browser.open('about:blank');
  await signIn(page);
  const tap = (sentAt: number, [baseId, chatId]: string[]) =>
    page.evaluate((tapped) => globalThis.notificationTray!.tap!(tapped), {
      id: 'tag',
      sentAt,
      data: { type: 'chat', baseId, chatId },
    });
  const [withFile, other] = [
    ['bseDemo000000000005', 'chtDemo000000000062'],
    ['bseDemo000000000001', 'chtDemo000000000001'],
  ];
  const file = page.getByRole('dialog', { name: 'Report.pdf' });
  const whileOpen = async (leave: () => Promise<unknown>) => {
    await button(page, 'Report.pdf').click();
    await file.waitFor();
    await leave();
    await file.waitFor({ state: 'detached' });
  };

  await tap(1, withFile);
  // This chat lies below the file already.
  await whileOpen(() => tap(2, withFile));
  await whileOpen(() => tap(3, other));
  await page.getByText('I have looked at').waitFor();
  await page.goBack();
  await whileOpen(() => page.goBack());
  await page.getByText('Weekly report for the board').waitFor();
});

test('a picture that is open stays when the new chat below it makes way for the app that was asked for there', async () => {
  const page = await browser.open('about:blank');
  const make = await holdBack(page, 'POST', /\/app$/);
  await signIn(page, '/new?surface=apps&baseId=bseDemo000000000001');
  await page.getByRole('textbox').last().fill('Plan my visits');
  await pasteImage(page);
  await page.getByRole('button', { name: 'Send', disabled: false }).last().click();
  await button(page, 'image.png').last().click();
  const picture = page.getByRole('dialog', { name: 'image.png' });
  await picture.waitFor();
  make();
  await page.waitForURL('**/app/*');
  await page.waitForTimeout(500);
  expect(await picture.isVisible()).toBe(true);
});
