import { type AxeResults, source } from 'axe-core';
import type { Page } from 'playwright-core';

import { openAll } from './open-all';
import { DEMO_LOGIN } from '../../demo-server/users';

const LEVELS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];
const CHECK = {
  runOnly: LEVELS,
  rules: {
    // The colours are given by the design.
    'color-contrast': { enabled: false },
    // This rule joins the last word of one text with the first word of the next, and so reports faults that are none.
    'label-content-name-mismatch': { enabled: false },
  },
};

/** Lists what would hinder the user of a screen reader. */
async function obstacles(page: Page) {
  // The list beside the screen may still be loading. Until then nothing in it can be reached.
  await page.getByRole('progressbar').first().waitFor({ state: 'hidden' });
  // Wait for the animation with which things appear.
  await page.waitForTimeout(500);
  await page.evaluate(source);
  const { violations } = (await page.evaluate(`axe.run(${JSON.stringify(CHECK)})`)) as AxeResults;
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0].html}`).join() || undefined;
}

openAll({ 'with a full workspace, and also for a screen reader': { login: DEMO_LOGIN, check: obstacles } });
