// All that is measured, or only the start on a phone: `npm run bench -- phone`.
import { spawnSync } from 'node:child_process';

import { bundle, EMPTY, GALLERY } from './lib/bundle.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  const [part] = process.argv.slice(2);
  const env = { ...process.env };
  await bundle('android', 'dist/android');
  await bundle('android', 'dist/android-empty', EMPTY);
  if (part !== 'phone') {
    env.CHROMIUM = await provideChromium();
    await bundle('web', 'dist/web');
    await bundle('web', 'dist/empty', EMPTY);
    await bundle('web', 'dist/gallery', GALLERY);
  }
  const { status } = spawnSync(process.execPath, ['--import', 'tsx', 'bench/main.ts', part], { stdio: 'inherit', env });
  process.exitCode = status ?? 1;
});
