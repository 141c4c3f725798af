// One or several browser tests by themselves: `npm run test:browser -- first-screen`.
import { spawnSync } from 'node:child_process';

import { bundle, GALLERY } from './lib/bundle.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  const env = { ...process.env, CHROMIUM: await provideChromium() };
  await bundle('web', 'dist/web');
  await bundle('web', 'dist/gallery', GALLERY);
  const names = process.argv.slice(2);
  const { status } = spawnSync('npx', ['jest', '--selectProjects', 'browser', '--', ...names], {
    stdio: 'inherit',
    env,
  });
  process.exitCode = status ?? 1;
});
