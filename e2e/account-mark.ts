import type { Page } from 'playwright-core';

/** This text is added to all names and texts of the account, so that a test can look for what is left of them. */
export const MARK = 'marked Q7x';

const TEXTS = /name|title|text|email|content|description|prompt|message$/i;

const mark = (value: unknown, key = ''): unknown => {
  if (typeof value === 'string') return value && TEXTS.test(key) ? `${value} ${MARK}` : value;
  if (Array.isArray(value)) return value.map((item) => mark(item, key));
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, mark(item, name)]));
};

/** Adds the mark to every name and text that the client reads from the server, other than the public settings. */
export const markAccount = (page: Page) =>
  page.route(/\/api\/(?!admin\/setting\/public)/, async (route) => {
    if (route.request().method() !== 'GET' || /stream/.test(route.request().url())) return route.continue();
    const response = await route.fetch();
    const isJson = response.headers()['content-type']?.includes('json');
    await route.fulfill(isJson ? { response, json: mark(await response.json()) } : { response });
  });

/** Reads the session storage, and the addresses of cached answers and of service workers. */
const READ_OTHERS = `(async () => {
  const open = await Promise.all((await caches.keys()).map((name) => caches.open(name)));
  const requests = await Promise.all(open.map((cache) => cache.keys()));
  const workers = await navigator.serviceWorker.getRegistrations();
  return [...requests.flat().map(({ url }) => url), ...workers.map(({ scope }) => scope), ...Object.values(sessionStorage)];
})()`;

/** Everything that the browser has stored for a page, with one store on each line. */
export async function readStores(page: Page): Promise<string> {
  const { cookies, origins } = await page.context().storageState({ indexedDB: true });
  const texts = [...cookies, ...origins].map((store) => JSON.stringify(store));
  return [...texts, ...(await page.evaluate<string[]>(READ_OTHERS))].join('\n');
}

/** The stores that contain the mark. */
export const findMarks = async (page: Page): Promise<string[]> =>
  (await readStores(page)).split('\n').filter((text) => text.includes(MARK));

/**
 * Hides and shows the page, as when the user looks at another tab: this makes the client store what it has read. Repeats that
 * until the text is stored.
 */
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
