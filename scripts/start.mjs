import { spawn } from 'node:child_process';

import { bundle, GALLERY } from './lib/bundle.mjs';
import { installPackages } from './lib/install.mjs';
import { main } from './lib/run.mjs';

// `npm run gallery` shows the design system in place of the client.
const gallery = process.argv[2] === 'gallery';
const CLIENT = gallery ? 'dist/gallery' : 'dist/web';

await main(async () => {
  await installPackages();
  console.log('Preparing the client (a minute or two, unless it is unchanged)…');
  await bundle('web', CLIENT, gallery ? GALLERY : {});
  const env = { ...process.env, CLIENT };
  const server = spawn(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { stdio: 'inherit', env });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
  server.on('close', (code) => process.exit(code ?? 0));
});
