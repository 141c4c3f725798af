import { type AxeResults, source } from 'axe-core';
import type { Page } from 'playwright-core';

import { openAll } from './open-all';
import { DEMO_LOGIN } from '../../demo-server/users';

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

/** What stands in the way of a screen reader. */
async function obstacles(page: Page) {
  // The list beside the screen may still be on its way, and has nothing to be reached until then.
  await page.getByRole('progressbar').first().waitFor({ state: 'hidden' });
  // What comes in moves for a moment.
  await page.waitForTimeout(500);
  await page.evaluate(source);
  const { violations } = (await page.evaluate(`axe.run(${JSON.stringify(CHECK)})`)) as AxeResults;
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0].html}`).join() || undefined;
}

openAll({ 'with a full workspace, to a screen reader too': { login: DEMO_LOGIN, check: obstacles } });
