import { type Browser, type BrowserContext, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

import { startServer } from './server';

export const PHONE: BrowserContextOptions = {
  viewport: { width: 412, height: 915 },
  hasTouch: true,
  locale: 'en-GB',
  reducedMotion: 'no-preference',
};

/** Adds to a preference what it lacks, before the client reads it. The value is the source of an object. */
const prefer = (name: string, value: string) => `try {
  const { state, ...rest } = JSON.parse(localStorage['orvane.mobile.prefs.v1'] ?? '{"state":{},"version":2}');
  const kept = state.${name};
  const whole = { ...${value}, ...kept };
  if (Object.keys(whole).length > Object.keys(kept ?? {}).length) {
    localStorage['orvane.mobile.prefs.v1'] = JSON.stringify({ ...rest, state: { ...state, ${name}: whole } });
  }
} catch {}`;

/** For a browser whose user has seen the welcome tour. */
export const PAST_TOUR = prefer('welcomeTour', '{ done: true, card: 0, seen: [] }');

/** For one who has answered the question for consent, which stands before every path. */
export const PAST_CONSENT = prefer('aiConsent', '{ [origin]: 1 }');

/** A test presses what has just appeared, and would seem to tap twice: its presses count as days apart. */
const UNHURRIED = `let presses = 0;
  const delay = (event) => Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + 1e9 * ++presses });
  addEventListener('click', delay, true);`;

interface OpenOptions extends BrowserContextOptions {
  /** The tour stands before everything else, as at a first start. */
  isFirstRun?: boolean;
  /** Presses come when they come. */
  isQuick?: boolean;
}

/** Closes all pages of a profile, which would go on drawing and asking beside the next test. */
async function leave(profile: BrowserContext) {
  // What a test still does with a request is no error any more.
  await Promise.all([profile, ...profile.pages()].map((place) => place.unrouteAll({ behavior: 'ignoreErrors' })));
  await profile.close();
}

/** A page that holds itself up then holds up no other, as in a browser with a window. */
const APART = '--site-per-process';

/** Starts a server with the client built in `folder` and a browser for one test file; both end with it. */
export function setUpBrowser(folder = 'dist/web', args: string[] = []) {
  let browser: Browser;
  let server: Awaited<ReturnType<typeof startServer>>;

  beforeAll(async () => {
    await Promise.all([
      startServer(folder).then((started) => (server = started)),
      chromium
        .launch({ executablePath: process.env.CHROMIUM, args: [APART, ...args] })
        .then((launched) => (browser = launched)),
    ]);
  });
  afterEach(async () => {
    await Promise.all(browser.contexts().map(leave));
    // What breaks a contract breaks the test, whether or not the page shows it.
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
    /** A fresh browser profile, open at a path. An error on the page fails the test. */
    async open(path = '/', { isFirstRun, isQuick, ...options }: OpenOptions = {}): Promise<Page> {
      const context = await browser.newContext({ ...PHONE, baseURL: server.origin, ...options });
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
