import type { BrowserContextOptions, Page, Route as Call } from 'playwright-core';

import { setUpBrowser } from './browser';
import { startSession } from './sign-in';
import { DEMO_LOGIN, NEW_LOGIN } from '../demo-server/users';
import { routesIn } from '../phone/routes';

const browser = setUpBrowser();

/** The onboarding makes a project, and a workspace is empty only before that. */
const routes = routesIn('src/routes').sort(
  (one, other) => Number(one.screen.startsWith('onboarding')) - Number(other.screen.startsWith('onboarding')),
);
const TABS = 4;
const PATIENCE_MS = 20_000;

const PHONE = { width: 412, height: 915 };
const TABLET = { width: 1280, height: 800 };

interface State {
  login?: typeof DEMO_LOGIN;
  /** What comes in place of each answer of the server. */
  answer?: (call: Call) => Promise<void>;
  toPath?: (path: string) => string;
}

const unavailable = { message: 'The server is not available', code: 'database_connection_unavailable', status: 503 };
const page502 = '<!DOCTYPE html><title>Bad gateway</title>';

const STATES: Record<string, State> = {
  'to whoever is not signed in': {},
  'with a full workspace': { login: DEMO_LOGIN },
  // What the addresses name belongs to somebody else, so this is also what may not be seen.
  'with an empty workspace': { login: NEW_LOGIN },
  'for what does not exist': { login: DEMO_LOGIN, toPath: (path) => path.replace(/Demo\d+/g, 'None000000000000') },
  'while the server fails': { login: DEMO_LOGIN, answer: (call) => call.fulfill({ status: 503, json: unavailable }) },
  'while a proxy answers': {
    login: DEMO_LOGIN,
    answer: (call) => call.fulfill({ status: 502, contentType: 'text/html', body: page502 }),
  },
  'while nobody answers': { login: DEMO_LOGIN, answer: (call) => call.abort() },
};

/** What only the source may say. */
const RAW = /\bundefined\b|\bNaN\b|\[object |<[!/a-z]|\b(Http|Type|Range|Syntax)Error\b/;

/** Where there is nothing to go back to. */
const isStart = (url: string) => /^\/(onboarding|login)?$/.test(new URL(url).pathname);

/** What a browser keeps of somebody who has signed in, but for what was read. */
async function signIn(login: typeof DEMO_LOGIN): Promise<BrowserContextOptions['storageState']> {
  const page = await browser.open('about:blank');
  await startSession(page, login);
  await page.request.patch('/api/user-onboarding/progress', { data: { status: 'done' } });
  await page.goto('/');
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  await page.waitForFunction(() => /"aiConsent":{"/.test(localStorage['orvane.mobile.prefs.v1']));
  const { cookies, origins } = await page.context().storageState();
  await page.context().close();
  const withoutReads = origins.map(({ origin, localStorage }) => ({
    origin,
    localStorage: localStorage.filter(({ name }) => !name.startsWith('orvane-query-cache')),
  }));
  return { cookies, origins: withoutReads };
}

/** Whether the screen, right of the list and below its bar, says something and waits for nothing more. */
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

/** What is wrong with what a page shows. */
async function look(page: Page): Promise<string | undefined> {
  const wait = page.waitForFunction(hasArrived, undefined, { timeout: PATIENCE_MS, polling: 100 });
  const isThere = await wait.then(
    () => true,
    () => false,
  );
  const text = await page.evaluate(() => document.body.innerText);
  const raw = RAW.exec(text);
  if (raw) return `says "${text.slice(raw.index, raw.index + 80)}"`;
  return isThere ? undefined : `goes on loading, or is empty: ${JSON.stringify(text.slice(0, 200))}`;
}

/** An app has its chat on the way. */
const MOST_STEPS = 2;

async function leadsHome(page: Page): Promise<boolean> {
  const back = page.getByRole('button', { name: /^(Back|Close)$/ }).or(page.getByRole('link', { name: 'Go home' }));
  for (let steps = 0; steps < MOST_STEPS && !isStart(page.url()); steps++) {
    await back.last().click();
    await page.waitForURL(({ href }) => isStart(href), { timeout: 2000 }).catch(() => {});
  }
  return isStart(page.url());
}

async function visit(page: Page, path: string, [size, otherSize]: (typeof PHONE)[]): Promise<string | undefined> {
  await page.setViewportSize(size);
  await page.goto(path, { waitUntil: 'domcontentloaded' });
  const fault = await look(page);
  if (fault) return fault;
  await page.setViewportSize(otherSize);
  return (await look(page)) ?? ((await leadsHome(page)) ? undefined : 'has no way home');
}

const cases = Object.keys(STATES).map((name, index) => [name, index] as const);

test.each(cases)(
  'every address opens something sensible, on a phone and on a tablet, %s',
  async (name, number) => {
    const { login, answer, toPath = (path) => path } = STATES[name];
    const storageState = login && (await signIn(login));
    const first = await browser.open('about:blank', { storageState });
    const context = first.context();
    if (answer) await context.route('**/api/**', answer);
    const faults: string[] = [];
    context.on('weberror', (error) => faults.push(String(error.error())));

    const waiting = routes.entries();
    const work = async (page: Page) => {
      for (const [index, { screen, path }] of waiting) {
        // Half of them open in each size, the other half in the next state.
        const sizes = (index + number) % 2 ? [PHONE, TABLET] : [TABLET, PHONE];
        const fault = await visit(page, toPath(path), sizes);
        if (fault) faults.push(`${screen} ${fault}`);
      }
    };
    const others = Array.from({ length: TABS - 1 }, () => context.newPage());
    await Promise.all([first, ...(await Promise.all(others))].map(work));
    expect(faults).toEqual([]);
    await context.close();
  },
  120_000,
);
