// Installs the shared packages into an empty folder, as an outside caller does, and runs the examples of their READMEs
// against the demo server, in plain Node.
import { spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { Complaint, main, run } from './lib/run.mjs';

const PACKAGES = ['core', 'api'].map((folder) => resolve('dist/packages', folder));

const startServer = () =>
  new Promise((started, failed) => {
    const env = { ...process.env, PORT: '0' };
    const server = spawn(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { env });
    let output = '';
    server.stdout.on('data', (text) => {
      output += text;
      const [, address, token] = /(http:\S+)[^]*token +(\S+)/.exec(output) ?? [];
      if (token) started({ address, token, stop: () => server.kill() });
    });
    server.on('close', () => failed(new Complaint('The demo server does not start.')));
  });

await main(async () => {
  await run('node', ['scripts/packages.mjs']);
  const cwd = mkdtempSync(join(tmpdir(), 'orvane-packages-'));
  const server = await startServer();
  try {
    writeFileSync(join(cwd, 'package.json'), '{ "private": true, "type": "module" }');
    await run('npm', ['install', '--install-links', '--prefer-offline', '--no-audit', '--no-fund', ...PACKAGES], {
      cwd,
    });

    const env = { ORVANE_SERVER: server.address, ORVANE_TOKEN: server.token };
    const [core, api] = await Promise.all(
      PACKAGES.map(async (folder, at) => {
        const [, example] = /```js\n([^]*?)```/.exec(readFileSync(join(folder, 'README.md'), 'utf8'));
        writeFileSync(join(cwd, `example-${at}.ts`), example);
        writeFileSync(join(cwd, `example-${at}.js`), example);
        return run('node', [`example-${at}.js`], { cwd, env });
      }),
    );
    if (!core.includes('$1,250.00') || !api.includes('[')) throw new Complaint(`The examples print:\n${core}${api}`);

    const types = ['--typeRoots', resolve('node_modules/@types'), '--types', 'node'];
    const options = [
      '--noEmit',
      '--ignoreConfig',
      '--strict',
      '--skipLibCheck',
      '--module',
      'nodenext',
      '--target',
      'es2022',
      ...types,
    ];
    await run('npx', ['tsc', ...options, join(cwd, 'example-0.ts'), join(cwd, 'example-1.ts')]);
  } finally {
    server.stop();
    rmSync(cwd, { recursive: true });
  }
});
