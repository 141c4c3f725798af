// The client on a phone: all of it, what has a part in its name, or a journey of your own:
// `npm run phone`, `npm run phone -- settings`, `npm run phone -- my-journey.ts`.
import { spawnSync } from 'node:child_process';

import { bundle, GALLERY } from './lib/bundle.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  await bundle('android', 'dist/phone', { debug: true });
  await bundle('android', 'dist/phone-gallery', { ...GALLERY, debug: true });
  const args = ['--import', 'tsx', 'phone/main.ts', ...process.argv.slice(2)];
  process.exitCode = spawnSync(process.execPath, args, { stdio: 'inherit' }).status ?? 1;
});
