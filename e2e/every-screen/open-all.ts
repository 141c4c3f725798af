import type { BrowserContextOptions, Page, Route as Call } from 'playwright-core';

import { arrival } from './arrival';
import type { DEMO_LOGIN } from '../../demo-server/users';
import { routesIn } from '../../phone/routes';
import { setUpBrowser } from '../browser';
import { startSession } from '../sign-in';

const browser = setUpBrowser();

/** The onboarding comes last, because it makes a project, and the workspace has to be empty for the other screens. */
const routes = routesIn('src/routes').sort(
  (one, other) => Number(one.screen.startsWith('onboarding')) - Number(other.screen.startsWith('onboarding')),
);
const TABS = 4;

const PHONE = { width: 412, height: 915 };
const TABLET = { width: 1280, height: 800 };

export interface State {
  login?: typeof DEMO_LOGIN;
  /** Answers the client's calls in place of the server. */
  answer?: (call: Call) => Promise<void>;
  toPath?: (path: string) => string;
  /** Looks for further faults on a screen that has loaded, and describes them. */
  check?: (page: Page) => Promise<string | undefined>;
}

/** Texts that show a fault in the code. They may stand in the source, but never on a screen. */
const RAW = /\bundefined\b|\bNaN\b|\[object |<[!/a-z]|\b(Http|Type|Range|Syntax)Error\b/;

/** The start, the onboarding and the login have no screen to go back to. */
const isStart = (url: string) => /^\/(onboarding|login)?$/.test(new URL(url).pathname);

/** Signs in, and gives what the browser stores then. Cached answers are left out. */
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

/** Describes what is wrong with a page, if anything. */
async function look(page: Page, check?: State['check']): Promise<string | undefined> {
  const isThere = await arrival(page);
  const text = await page.evaluate(() => document.body.innerText);
  const raw = RAW.exec(text);
  if (raw) return `says "${text.slice(raw.index, raw.index + 80)}"`;
  return isThere ? check?.(page) : `goes on loading, or is empty: ${JSON.stringify(text.slice(0, 200))}`;
}

/** From an app the way home leads through its chat. */
const MOST_STEPS = 2;

async function leadsHome(page: Page): Promise<boolean> {
  const back = page.getByRole('button', { name: /^(Back|Close)$/ }).or(page.getByRole('link', { name: 'Go home' }));
  for (let steps = 0; steps < MOST_STEPS && !isStart(page.url()); steps++) {
    const before = page.url();
    await back.last().click();
    await page.waitForURL(({ href }) => href !== before, { timeout: 10_000 }).catch(() => {});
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

/**
 * Opens every address in each of these states. Put only a few states into one file: the files run side by side, and the
 * longest one decides how long the whole run takes.
 */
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
          // Half of the screens open at phone size first, and the others at tablet size. In the next state it is the other way
          // round.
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
    900_000,
  );
