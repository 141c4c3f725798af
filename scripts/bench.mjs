import { spawnSync } from 'node:child_process';

import { bundle } from './lib/bundle.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  const env = { ...process.env, CHROMIUM: await provideChromium() };
  await bundle('web', 'dist/web');
  await bundle('web', 'dist/empty', {}, 'bench/empty-app');
  await bundle('web', 'dist/gallery', { ORVANE_ROUTES: 'gallery/routes' });
  const { status } = spawnSync(process.execPath, ['--import', 'tsx', 'bench/main.ts'], { stdio: 'inherit', env });
  process.exitCode = status ?? 1;
});
