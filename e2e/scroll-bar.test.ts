import { setUpBrowser } from './browser';

// All other tests hide the scroll bars.
const browser = setUpBrowser('dist/gallery', ['--enable-smooth-scrolling'], ['--hide-scrollbars']);

test('the scroll bar of a long chat leads the reader back, who stays there while older turns come in', async () => {
  const [width, height] = [1280, 800];
  const page = await browser.open('/chat-timeline', { hasTouch: false, viewport: { width, height } });
  const prompt = page.getByText(/^61\. Which/);
  await prompt.waitFor();
  await page.waitForTimeout(800);
  const top = async () => (await prompt.boundingBox())!.y;
  const drag = async (y: number) => {
    await page.mouse.move(width - 7, y, { steps: 10 });
    await page.waitForTimeout(100);
    return top();
  };

  // At the end of the chat, its lower edge is at the composer's side.
  const grip = height - 30;
  const end = await drag(grip);
  await page.mouse.down();
  const middle = await drag(height / 2);
  expect(middle - end).toBeGreaterThan(3000);
  const start = await drag(0);
  expect(start).toBeGreaterThan(0);

  await page.waitForTimeout(1500);
  expect(await top()).toBe(start);
  await page.mouse.up();
  await page.getByText(/^59\. How/).waitFor();
  expect(Math.abs((await top()) - start)).toBeLessThan(1);
});
