import { spawn } from 'node:child_process';

import { bundle } from './lib/bundle.mjs';
import { installPackages } from './lib/install.mjs';
import { main } from './lib/run.mjs';

await main(async () => {
  await installPackages();
  console.log('Preparing the client…');
  await bundle('web', 'dist/web');
  const server = spawn(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { stdio: 'inherit' });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
  server.on('close', (code) => process.exit(code ?? 0));
});
