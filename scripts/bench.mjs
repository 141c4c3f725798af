// All that is measured, or only some parts of it: `npm run bench -- phone home`.
import { build, EMPTY, GALLERY } from './lib/bundle.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { Complaint, handOver, main } from './lib/run.mjs';

const CLIENTS = {
  android: ['android', 'dist/android'],
  'empty android': ['android', 'dist/android-empty', EMPTY],
  web: ['web', 'dist/web'],
  'empty web': ['web', 'dist/empty', EMPTY],
  gallery: ['web', 'dist/gallery', GALLERY],
};

/** What each part measures. */
const PARTS = {
  phone: ['android', 'empty android'],
  home: ['web', 'empty web'],
  pages: ['web'],
  tour: ['web'],
  chat: ['gallery'],
};

await main(async () => {
  const given = process.argv.slice(2);
  const parts = given.length ? given : Object.keys(PARTS);
  const unknown = parts.find((part) => !(part in PARTS));
  if (unknown) throw new Complaint(`There is no part "${unknown}". The parts are ${Object.keys(PARTS).join(', ')}.`);
  const CHROMIUM = await provideChromium();
  for (const client of new Set(parts.flatMap((part) => PARTS[part]))) await build(...CLIENTS[client]);
  await handOver(process.execPath, ['--import', 'tsx', 'bench/main.ts', ...parts], { CHROMIUM });
});
