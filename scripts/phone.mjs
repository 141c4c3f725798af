// The client on a phone: all of it, what has a part in its name, or a journey of your own:
// `npm run phone`, `npm run phone -- settings`, `npm run phone -- my-journey.ts`. The last two leave pictures of each screen.
// `WINDOW=800x1280 LETTERS=1.5 DARK=1 npm run phone -- settings` chooses the window, the size of letters and the appearance.
import { existsSync } from 'node:fs';

import { build, GALLERY } from './lib/bundle.mjs';
import { provideTestBrowser } from './lib/chromium.mjs';
import { Complaint, handOver, main } from './lib/run.mjs';
import { listWalks } from '../phone/walks.ts';

function checkExists(what) {
  if (/\.[jt]s$/.test(what)) {
    if (!existsSync(what)) throw new Complaint(`There is no journey ${what}.`);
    return;
  }
  const names = listWalks().map(({ name }) => name);
  if (names.some((name) => name.includes(what))) return;
  const known = names.filter((name) => !name.includes('signed out')).join(', ');
  throw new Complaint(`Nothing on the phone has "${what}" in its name. There are ${known}.`);
}

await main(async () => {
  const [what = ''] = process.argv.slice(2);
  checkExists(what);
  await build('android', 'dist/phone', { debug: true });
  await build('android', 'dist/phone-gallery', { ...GALLERY, debug: true });
  const pictures = what && { PICTURES: 'dist/phone-pictures', CHROMIUM: await provideTestBrowser() };
  await handOver(process.execPath, ['--import', 'tsx', 'phone/main.ts', what], { ...pictures });
});
