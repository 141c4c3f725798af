import type { Page } from 'playwright-core';

const PATIENCE_MS = 60_000;

/**
 * Whether the screen shows any text, and nothing is still loading. The list at the left and the bar at the top don't count.
 */
function hasArrived(): boolean {
  const left = innerWidth > 1000 ? 400 : 0;
  const isSeen = (element: Element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const isOnScreen = width > 0 && x + width > left && x < innerWidth && y + height > 70 && y < innerHeight;
    return isOnScreen && element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  };
  const speaks = (element: Element) =>
    element instanceof HTMLIFrameElement
      ? element.contentDocument?.body?.childElementCount
      : [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE && node.textContent?.trim());
  if ([...document.querySelectorAll('[role=progressbar]')].some(isSeen)) return false;
  return [...document.querySelectorAll('body *')].some((element) => speaks(element) && isSeen(element));
}

/** Waits until the screen has loaded. Gives false if that takes too long. */
export const arrival = (page: Page): Promise<boolean> =>
  page.waitForFunction(hasArrived, undefined, { timeout: PATIENCE_MS, polling: 100 }).then(
    () => true,
    () => false,
  );
