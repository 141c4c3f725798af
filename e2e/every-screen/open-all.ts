import type { BrowserContextOptions, Page, Route as Call } from 'playwright-core';

import { arrival } from './arrival';
import type { DEMO_LOGIN } from '../../demo-server/users';
import { routesIn } from '../../phone/routes';
import { setUpBrowser } from '../browser';
import { startSession } from '../sign-in';

const browser = setUpBrowser();

/** The onboarding makes a project, and a workspace is empty only before that. */
const routes = routesIn('src/routes').sort(
  (one, other) => Number(one.screen.startsWith('onboarding')) - Number(other.screen.startsWith('onboarding')),
);
const TABS = 4;

const PHONE = { width: 412, height: 915 };
const TABLET = { width: 1280, height: 800 };

export interface State {
  login?: typeof DEMO_LOGIN;
  /** What comes in place of each answer of the server. */
  answer?: (call: Call) => Promise<void>;
  toPath?: (path: string) => string;
  /** Tells what else is wrong with a screen that has come. */
  check?: (page: Page) => Promise<string | undefined>;
}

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

/** What is wrong with what a page shows. */
async function look(page: Page, check?: State['check']): Promise<string | undefined> {
  const isThere = await arrival(page);
  const text = await page.evaluate(() => document.body.innerText);
  const raw = RAW.exec(text);
  if (raw) return `says "${text.slice(raw.index, raw.index + 80)}"`;
  return isThere ? check?.(page) : `goes on loading, or is empty: ${JSON.stringify(text.slice(0, 200))}`;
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

type Sizes = (typeof PHONE)[];

async function visit(page: Page, path: string, [size, otherSize]: Sizes, check: State['check']) {
  await page.setViewportSize(size);
  await page.goto(path, { waitUntil: 'domcontentloaded' });
  const fault = await look(page, check);
  if (fault) return fault;
  await page.setViewportSize(otherSize);
  return (await look(page, check)) ?? ((await leadsHome(page)) ? undefined : 'has no way home');
}

/** Opens every address in each of these states. A file has few of them, for it is the slowest that end the whole run. */
export const openAll = (states: Record<string, State>) =>
  test.each(Object.entries(states).map(([name, state], index) => ({ name, state, index })))(
    'every address opens something sensible, on a phone and on a tablet, $name',
    async ({ state: { login, answer, toPath = (path) => path, check }, index: number }) => {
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
          const fault = await visit(page, toPath(path), sizes, check);
          if (fault) faults.push(`${screen} ${fault}`);
        }
      };
      const others = Array.from({ length: TABS - 1 }, () => context.newPage());
      await Promise.all([first, ...(await Promise.all(others))].map(work));
      expect(faults).toEqual([]);
      await context.close();
    },
    240_000,
  );
