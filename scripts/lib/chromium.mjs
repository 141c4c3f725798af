import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

import { withProgress } from './report.mjs';
import { Complaint, run } from './run.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

/** A Chromium that draws pages without a window. */
const WITHOUT_WINDOW = 'chromium-headless-shell';

const find = (...names) =>
  process.env.CHROMIUM ??
  process.env.PATH.split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find(existsSync);

const MISSING = 'The browser tests need Chromium. Install it, or name its program: CHROMIUM=/path/to/chromium npm test';

/** Installs a package of the system, if this user may do that. */
async function install(name) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) throw new Complaint(MISSING);
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  try {
    await withProgress('Installing Chromium', async () => {
      await run('apt-get', ['update'], { env });
      await run('apt-get', ['install', '--yes', '--no-install-recommends', name], { env });
    });
  } catch ({ message }) {
    throw new Complaint(`${MISSING}\n${message}`);
  }
  return find(name);
}

/** The program of a Chromium such as users have, installed first where it is missing. */
export const provideChromium = async () => find(...NAMES) ?? (await install('chromium'));

/** The Chromium for the tests: preferably the one without a window, which takes half the time. */
export const provideTestBrowser = async () =>
  find(WITHOUT_WINDOW) ?? (await install(WITHOUT_WINDOW).catch(() => provideChromium()));
