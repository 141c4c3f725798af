import type { Page } from 'playwright-core';

/** Holds back what the client asks of the server, until the function is called that this gives. */
export async function holdBack(page: Page, method: string, path: RegExp) {
  let letGo = () => {};
  const isFree = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(path, async (route) => {
    if (route.request().method() === method) await isFree;
    // The page that has asked may be gone by now.
    await route.fallback().catch(() => {});
  });
  return letGo;
}
