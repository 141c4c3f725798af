import { type AxeResults, source } from 'axe-core';
import type { BrowserContextOptions, Page } from 'playwright-core';

import { arrival } from './arrival';
import { routesIn } from '../../phone/routes';
import { setUpBrowser } from '../browser';
import { signIn } from '../sign-in';

const browser = setUpBrowser();

const LEVELS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];
const CHECK = {
  runOnly: LEVELS,
  rules: {
    // The palette is given.
    'color-contrast': { enabled: false },
    // It takes the last word of one text and the first of the next for a single one.
    'label-content-name-mismatch': { enabled: false },
  },
};

/** These only pass on what another page hands them. */
const PASSAGES = /callback/;
const routes = routesIn('src/routes').filter(({ screen }) => !PASSAGES.test(screen));

const WINDOWS: [string, BrowserContextOptions][] = [
  ['a phone', {}],
  ['a wide window', { viewport: { width: 1280, height: 800 } }],
];

test.each(WINDOWS)(
  'a screen reader finds its way through every screen, on %s',
  async (_name, options) => {
    const page = await browser.open('about:blank', options);
    await signIn(page);
    const faults: string[] = [];
    const waiting = routes.values();
    const look = async (tab: Page) => {
      for (const { screen, path } of waiting) {
        await tab.goto(path);
        await arrival(tab);
        // What comes in moves for a moment.
        await tab.waitForTimeout(500);
        await tab.evaluate(source);
        const { violations } = (await tab.evaluate(`axe.run(${JSON.stringify(CHECK)})`)) as AxeResults;
        for (const { id, nodes } of violations) faults.push(`${screen}: ${id} ${nodes[0].html}`);
      }
    };
    const others = [page.context().newPage(), page.context().newPage(), page.context().newPage()];
    await Promise.all([page, ...(await Promise.all(others))].map(look));
    expect(faults).toEqual([]);
  },
  240_000,
);
