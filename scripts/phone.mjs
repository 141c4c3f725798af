// The client on a phone: all of it, what has a part in its name, or a journey of your own:
// `npm run phone`, `npm run phone -- settings`, `npm run phone -- my-journey.ts`.
import { existsSync } from 'node:fs';

import { build, GALLERY } from './lib/bundle.mjs';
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
  await handOver(process.execPath, ['--import', 'tsx', 'phone/main.ts', what]);
});
