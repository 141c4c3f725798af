import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

import { withProgress } from './report.mjs';
import { Complaint, run } from './run.mjs';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];

const findChromium = () =>
  process.env.CHROMIUM ??
  process.env.PATH.split(delimiter)
    .flatMap((folder) => NAMES.map((name) => join(folder, name)))
    .find(existsSync);

const MISSING = 'The browser tests need Chromium. Install it, or name its program: CHROMIUM=/path/to/chromium npm test';

/** The program of a Chromium for the browser tests, installed first where this user may do that. */
export async function provideChromium() {
  const found = findChromium();
  if (found) return found;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) throw new Complaint(MISSING);
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  try {
    await withProgress('Installing Chromium', async () => {
      await run('apt-get', ['update'], { env });
      await run('apt-get', ['install', '--yes', '--no-install-recommends', 'chromium'], { env });
    });
  } catch ({ message }) {
    throw new Complaint(`${MISSING}\n${message}`);
  }
  return findChromium();
}
