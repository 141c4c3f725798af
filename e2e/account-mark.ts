import type { Page } from 'playwright-core';

/** Stands in all that belongs to the account. */
export const MARK = 'marked Q7x';

const TEXTS = /name|title|text|email|content|description|prompt|message$/i;

const mark = (value: unknown, key = ''): unknown => {
  if (typeof value === 'string') return value && TEXTS.test(key) ? `${value} ${MARK}` : value;
  if (Array.isArray(value)) return value.map((item) => mark(item, key));
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, mark(item, name)]));
};

/** Whatever the client reads of the account gets the mark, in each of its names and texts. */
export const markAccount = (page: Page) =>
  page.route(/\/api\/(?!admin\/setting\/public)/, async (route) => {
    if (route.request().method() !== 'GET' || /stream/.test(route.request().url())) return route.continue();
    const response = await route.fetch();
    const isJson = response.headers()['content-type']?.includes('json');
    await route.fulfill(isJson ? { response, json: mark(await response.json()) } : { response });
  });

/** The other stores; of cached answers and of workers, their addresses. */
const READ_OTHERS = `(async () => {
  const open = await Promise.all((await caches.keys()).map((name) => caches.open(name)));
  const requests = await Promise.all(open.map((cache) => cache.keys()));
  const workers = await navigator.serviceWorker.getRegistrations();
  return [...requests.flat().map(({ url }) => url), ...workers.map(({ scope }) => scope), ...Object.values(sessionStorage)];
})()`;

/** All that a browser has stored for a page, a store a line. */
export async function readStores(page: Page): Promise<string> {
  const { cookies, origins } = await page.context().storageState({ indexedDB: true });
  const texts = [...cookies, ...origins].map((store) => JSON.stringify(store));
  return [...texts, ...(await page.evaluate<string[]>(READ_OTHERS))].join('\n');
}

/** The stores in which the mark stands. */
export const findMarks = async (page: Page): Promise<string[]> =>
  (await readStores(page)).split('\n').filter((text) => text.includes(MARK));

/** Turns to something else for a moment, as a user does, which makes the client store what it has read: until this is there. */
export async function untilStored(page: Page, text: string) {
  do {
    await page.evaluate(() => {
      for (const value of ['hidden', 'visible']) {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }
    });
  } while (!(await readStores(page)).includes(text));
}
