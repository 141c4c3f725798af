import type { Page } from 'playwright-core';

/** For someone who works with a mouse and a keyboard. */
export const LAPTOP = { viewport: { width: 1280, height: 800 }, hasTouch: false };

/** Presses the Tab key until the control has the focus. */
export async function tabTo(page: Page, role: 'button' | 'tab' | 'radio' | 'checkbox' | 'textbox', name: string) {
  const control = page.getByRole(role, { name, exact: true });
  await control.first().waitFor();
  for (let presses = 0; !(await control.and(page.locator(':focus')).count()); presses++) {
    if (presses > 60) throw new Error(`The Tab key leads to no ${role} "${name}"`);
    await page.keyboard.press('Tab');
  }
}

/** Lays the keyboard of a touch screen over the page. The page stays as it is, and only this much of it is in view. */
export const coverPage = (page: Page, heightInView: number) =>
  page.evaluate((height) => {
    Object.defineProperty(visualViewport, 'height', { value: height });
    visualViewport!.dispatchEvent(new Event('resize'));
  }, heightInView);
