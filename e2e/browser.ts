import { type Browser, type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

import { startServer } from './server';

export const PHONE: BrowserContextOptions = {
  viewport: { width: 412, height: 915 },
  hasTouch: true,
  locale: 'en-GB',
  reducedMotion: 'no-preference',
};

/** Makes a script that adds missing members to a preference before the client reads it. `value` is the source of an object. */
const prefer = (name: string, value: string) => `try {
  const { state, ...rest } = JSON.parse(localStorage['orvane.mobile.prefs.v1'] ?? '{"state":{},"version":2}');
  const kept = state.${name};
  const whole = { ...${value}, ...kept };
  if (Object.keys(whole).length > Object.keys(kept ?? {}).length) {
    localStorage['orvane.mobile.prefs.v1'] = JSON.stringify({ ...rest, state: { ...state, ${name}: whole } });
  }
} catch {}`;

/** The user of this browser has seen the welcome tour. */
export const PAST_TOUR = prefer('welcomeTour', '{ done: true, card: 0, seen: [] }');

/** The user of this browser has agreed to the use of AI. Otherwise the question for consent would come before every screen. */
export const PAST_CONSENT = prefer('aiConsent', '{ [origin]: 1 }');

/**
 * Sets the time of each press days after the last one. The client ignores a press on a control that has just appeared, as if
 * it were the second tap of a double tap, and tests press so fast.
 */
const UNHURRIED = `let presses = 0;
  const delay = (event) => Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + 1e9 * ++presses });
  for (const type of ['mousedown', 'click']) addEventListener(type, delay, true);`;

/** On a machine that does much else, what a test waits for takes longer. */
const PATIENCE_MS = 90_000;

interface OpenOptions extends BrowserContextOptions {
  /** Shows the welcome tour before everything else, as at a first start. */
  isFirstRun?: boolean;
  /** Leaves the times of presses as they are, for tests of double taps. */
  isQuick?: boolean;
}

/** Closes all pages of a profile. Otherwise they would go on drawing and asking the server during the next test. */
async function leave(profile: BrowserContext) {
  // A request that the test has intercepted may still be under way, and a page may just close by itself. No error matters now.
  await Promise.allSettled(
    [profile, ...profile.pages()].map((place) => place.unrouteAll({ behavior: 'ignoreErrors' })),
  );
  await profile.close();
}

/**
 * Gives each site a process of its own, as a browser with a window does. So a page that is busy does not hold up the others.
 */
const APART = '--site-per-process';

/**
 * Starts a demo server with the client from `folder`, and a browser. Both end with the test file. `ignoreDefaultArgs` names what
 * the browser would otherwise be told for tests.
 */
export function setUpBrowser(folder = 'dist/web', args: string[] = [], ignoreDefaultArgs: string[] = []) {
  let browser: Browser;
  let server: Awaited<ReturnType<typeof startServer>>;

  beforeAll(async () => {
    await Promise.all([
      startServer(folder).then((started) => (server = started)),
      chromium
        .launch({ executablePath: process.env.CHROMIUM, args: [APART, ...args], ignoreDefaultArgs })
        .then((launched) => (browser = launched)),
    ]);
  });
  afterEach(async () => {
    await Promise.all(browser.contexts().map(leave));
    // A call or an answer that breaks the contract fails the test, even if the page looks right.
    expect(await server.takeProblems()).toEqual([]);
  });
  afterAll(async () => {
    await browser?.close();
    await server?.stop();
  });

  return {
    get origin() {
      return server.origin;
    },
    /** Opens a path in a fresh browser profile. An error on the page fails the test. */
    async open(path = '/', { isFirstRun, isQuick, ...options }: OpenOptions = {}): Promise<Page> {
      const context = await browser.newContext({ ...PHONE, baseURL: server.origin, ...options });
      context.setDefaultTimeout(PATIENCE_MS);
      if (!isFirstRun) await context.addInitScript(PAST_TOUR);
      if (!isQuick) await context.addInitScript(UNHURRIED);
      const page = await context.newPage();
      page.on('pageerror', (error) => {
        throw error;
      });
      await page.goto(path);
      return page;
    },
  };
}
