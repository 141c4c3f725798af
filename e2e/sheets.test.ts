/*
 * Opens the sheets of the gallery in a browser and checks that they follow the mouse, close, wait
 * for a menu and keep their place. A drag goes through `pull`, which presses the button and moves
 * in small steps but leaves the button down, so whoever calls it has to release the mouse. Fixed
 * pauses let movements end before a position is measured, as a position taken too early would say
 * nothing.
 */
import type { Page } from 'playwright-core';

import { setUpBrowser } from './browser';
import { coverPage } from './keyboard';

const browser = setUpBrowser('dist/gallery');

const open = async () => browser.open('/sheets');
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name });

const titleOf = (page: Page, name: string) => sheet(page, name).getByText(name);

/** Drags the sheet down by its title, about as fast as a thumb would. */
async function drag(page: Page, title: string, distance: number, steps: number, release = true) {
  await pull(page, (await titleOf(page, title).boundingBox())!, distance, steps);
  if (release) await page.mouse.up();
}

async function pull(page: Page, { x, y }: { x: number; y: number }, distance: number, steps: number) {
  await page.mouse.move(x + 10, y + 5);
  await page.mouse.down();
  // The moves divide the distance evenly and begin at step 1, as step 0 would be the place of the
  // press. For 60 pixels in 12 steps, the mouse goes down by 5 pixels about every 8 milliseconds,
  // so the drag lasts roughly a tenth of a second.
  for (let step = 1; step <= steps; step++) {
    await page.mouse.move(x + 10, y + 5 + (distance * step) / steps);
    await page.waitForTimeout(8);
  }
}

test('a sheet follows a drag, springs back from a short one and closes after a long one', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Long list' }).click();
  const card = sheet(page, 'Choose a base');
  const top = async () => (await card.getByText('Choose a base').boundingBox())!.y;
  await card.getByText('Sales 2026').waitFor();
  await page.waitForTimeout(600);
  const start = await top();

  await drag(page, 'Choose a base', 60, 12, false);
  await page.waitForTimeout(100);
  expect((await top()) - start).toBeGreaterThan(30);
  // The mouse rests before it is released, so the drag doesn't end as a flick.
  await page.waitForTimeout(200);
  await page.mouse.up();
  await page.waitForTimeout(900);
  expect(Math.abs((await top()) - start)).toBeLessThan(2);

  await drag(page, 'Choose a base', 500, 20);
  await card.waitFor({ state: 'detached' });
});

test('a sheet that is opened from a menu opens only once the menu has closed', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Rename' }).click();
  await sheet(page, 'Rename chat').waitFor();
  // `count` doesn't wait, so it takes the dialogs at the moment when the new sheet has appeared.
  // One that was still closing would make it 2.
  expect(await page.getByRole('dialog').count()).toBe(1);
});

test('two quick flicks on a sheet leave nothing stuck', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Long list' }).click();
  await sheet(page, 'Choose a base').getByText('Sales 2026').waitFor();
  await page.waitForTimeout(600);
  // A handle keeps to this one element. Once that has left the page, its `boundingBox` gives null
  // at once, while a locator would wait for a title that doesn't come back.
  const title = (await titleOf(page, 'Choose a base').elementHandle())!;
  // A busy browser may join the first steps to one, which only begins the drag. The distance is long enough to close the sheet
  // even then.
  await drag(page, 'Choose a base', 550, 10);
  // The sheet is closing. The second flick either still finds the sheet or just misses it.
  const place = await title.boundingBox();
  if (place) await pull(page, place, 300, 5);
  await page.mouse.up();
  await sheet(page, 'Choose a base').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Rename' }).waitFor();
});

test('the search of a sheet stays where it is when the keyboard of a browser covers the page', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Connectors' }).click();
  const field = sheet(page, 'Connectors').getByRole('textbox');
  await field.waitFor();
  await page.waitForTimeout(600);
  const before = await field.boundingBox();
  await coverPage(page, 515);
  await page.waitForTimeout(600);
  expect(await field.boundingBox()).toEqual(before);
});
