// Installs what is missing, and then runs a script, which may import any package and TypeScript:
// `node scripts/with-packages.mjs scripts/tour-page.mjs --check`.
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';

import { installPackages } from './lib/install.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  await installPackages();
  // The script finds its own name and arguments where it expects them.
  process.argv.splice(1, 1);
  const [, script] = process.argv;
  await import('tsx');
  await import(pathToFileURL(resolve(script)));
});
