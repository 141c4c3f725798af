import type { Locator, Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { signIn } from './sign-in';

const browser = setUpBrowser();

const PROJECT = '/base/bseDemo000000000001';
const APP = `${PROJECT}/app/appDemo000000000001`;
const strips = { left: 40, right: 48 };

/** Opens the home where the system keeps a strip at both sides of the window, for a camera and for its own buttons. */
async function openBetweenStrips(width: number, height: number, insets = strips) {
  const page = await browser.open('about:blank', { viewport: { width, height } });
  const system = await page.context().newCDPSession(page);
  await system.send('Emulation.setSafeAreaInsetsOverride', { insets });
  await signIn(page);
  return page;
}

/** The controls on the screen that reach into a strip. What closes a sheet from beside it fills the window, and may. */
const coveredControls = (page: Page) =>
  page.evaluate(
    ({ left, right }) =>
      [...document.querySelectorAll<HTMLElement>('[role=button], [role=tab], [role=radio], input, textarea')]
        .filter((control) => {
          const { x, y, width, height } = control.getBoundingClientRect();
          const isInStrip = x < left || x + width > innerWidth - right;
          const isOnTop = control.contains(document.elementFromPoint(x + width / 2, y + height / 2));
          return isInStrip && isOnTop && width < innerWidth;
        })
        .map((control) => control.ariaLabel ?? control.innerText),
    strips,
  );

/** Waits until this control can be pressed, and so is at rest, and expects that no other one there is covered. */
async function expectClear(page: Page, control: Locator) {
  await control.click({ trial: true });
  expect(await coveredControls(page)).toEqual([]);
}

test('on a phone on its side, the strips of the system cover no control', async () => {
  const page = await openBetweenStrips(914, 411);
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  await expectClear(page, button('New chat'));
  await button('Search chats').click();
  await expectClear(page, page.getByRole('textbox', { name: 'Search chats' }));

  await page.goto(PROJECT);
  await expectClear(page, button('Voice input'));
  await button('Add').click();
  await expectClear(page, button('Take photo'));

  await page.goto('/');
  await page.getByText('Every tool and question').click();
  await expectClear(page, page.getByRole('radio', { name: 'Only new ones' }));
  await button('report.md').press('Enter');
  await expectClear(page, page.getByRole('dialog').getByRole('button', { name: 'Download' }));
});

test('on a tablet, they cover none either, and take no room beside the sidebar', async () => {
  const page = await openBetweenStrips(1280, 800);
  await page.goto(PROJECT);
  const first = page.getByRole('button', { name: 'Invite collaborators' });
  await expectClear(page, first);
  const sidebar = await page.getByRole('button', { name: 'New chat' }).boundingBox();
  expect((await first.boundingBox())!.x - (sidebar!.x + sidebar!.width)).toBeLessThan(strips.left);

  await page.goto(APP);
  await expectClear(page, page.getByRole('button', { name: 'More', exact: true }));
});

test('the controls beside the preview of an app stand in a strip that has room for them', async () => {
  const page = await openBetweenStrips(1280, 800, { left: 0, right: 90 });
  await page.goto(APP);
  const more = page.getByRole('button', { name: 'More', exact: true });
  await more.click();
  await page.getByRole('button', { name: 'Back to chat' }).waitFor();
  expect((await more.boundingBox())!.x).toBeGreaterThan(1280 - 90);
});
