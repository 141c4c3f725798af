import { spawn } from 'node:child_process';

import { installPackages } from './lib/install.mjs';
import { refreshNativeProject } from './lib/native-project.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  await installPackages();
  await refreshNativeProject();
  const app = spawn('npx', ['expo', 'run:android', ...process.argv.slice(2)], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  app.on('close', (code) => process.exit(code ?? 1));
});
