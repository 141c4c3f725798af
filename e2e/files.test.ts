import { setUpBrowser } from './browser';
import { type Finger, fingerOn } from './finger';

const browser = setUpBrowser('dist/gallery');

const MIDDLE = { x: 206, y: 480 };

/** Moves two fingers apart or together, around the middle of the picture. */
async function pinch(touch: Finger, from: number, to: number) {
  const apart = (distance: number) =>
    [-distance / 2, distance / 2].map((left, id) => ({ x: MIDDLE.x + left, y: MIDDLE.y, id }));
  await touch('touchStart', ...apart(from));
  for (let step = 1; step <= 10; step++) await touch('touchMove', ...apart(from + ((to - from) * step) / 10));
  await touch('touchEnd');
}

test('two fingers zoom a picture, between its own size and five times that', async () => {
  const page = await browser.open('/files');
  const touch = await fingerOn(page);
  await page.getByRole('button', { name: 'Plot 14.svg' }).last().click();
  const image = await page.getByRole('dialog').getByRole('img', { name: 'Plot 14.svg' }).first().elementHandle();
  const restAt = (width: number) =>
    page.waitForFunction((rest) => Math.abs(rest.image!.getBoundingClientRect().width - rest.width) < 1, {
      image,
      width,
    });

  await restAt(412);
  await pinch(touch, 40, 400);
  await pinch(touch, 40, 400);
  await restAt(5 * 412);
  await pinch(touch, 300, 20);
  await restAt(412);
});

test('the user can page through files, and a file without a preview is downloaded', async () => {
  const page = await browser.open('/files');
  const headers = { 'Content-Disposition': 'attachment; filename="Plan [2].docx"' };
  await page.route('**/plan.docx', (route) => route.fulfill({ body: 'plan', headers }));
  await page.getByRole('button', { name: 'Quarterly report.pdf' }).click();
  await page.getByRole('heading', { name: 'Quarterly report.pdf' }).waitFor();
  // By then, each button takes a press.
  await page.waitForTimeout(600);
  await page.keyboard.press('Space');
  await page.getByRole('button', { name: '›' }).click();
  await page.getByText('This file type cannot be previewed').waitFor();

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).last().click();
  expect((await download).suggestedFilename()).toBe('Plan [2].docx');
});
