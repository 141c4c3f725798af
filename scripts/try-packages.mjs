// Installs each shared package into an empty folder, by the command in its README, and runs the example there against the
// demo server, in plain Node. An example in TypeScript only has to fit the package's types.
import { copyFileSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { Complaint, inScratchFolder, main, run } from './lib/run.mjs';
import { COMPILER } from './lib/types.mjs';

const PACKAGES = resolve('dist/packages');

const TYPE_CHECK = [
  ...['--noEmit', '--ignoreConfig', '--strict', '--skipLibCheck'],
  ...['--module', 'nodenext', '--target', 'es2022'],
  ...['--typeRoots', resolve('node_modules/@types'), '--types', 'node'],
];

/** Gives what the examples want to know of the server, which runs as long as this script. */
const startServer = () =>
  new Promise((started, failed) => {
    let output = '';
    const onLine = (text) => {
      output += text;
      const [, address, token] = /(http:\S+)[^]*token +(\S+)/.exec(output) ?? [];
      if (token) started({ ORVANE_SERVER: address, ORVANE_TOKEN: token });
    };
    run(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { env: { PORT: '0' }, onLine }).catch(
      ({ output: said }) => failed(new Complaint(`The demo server does not start:\n${said}`)),
    );
  });

/** Installs one package by the command in its README, and gives what the example there prints. */
const tryPackage = (folder, env) =>
  inScratchFolder(join(tmpdir(), 'orvane-package-'), async (cwd) => {
    writeFileSync(join(cwd, 'package.json'), '{ "private": true, "type": "module" }');
    for (const file of readdirSync(PACKAGES).filter((name) => name.endsWith('.tgz'))) {
      copyFileSync(join(PACKAGES, file), join(cwd, file));
    }
    const readme = readFileSync(join(PACKAGES, folder, 'README.md'), 'utf8');
    const [, command] = /```sh\n(.*)\n```/.exec(readme);
    const [, example] = /```js\n([^]*?)```/.exec(readme);
    const examples = Array.from(readme.matchAll(/```[jt]s\n([^]*?)```/g), ([, code], at) => [`example-${at}.ts`, code]);
    const [program, ...args] = command.split(' ');
    await run(program, args, { cwd, env: { npm_config_prefer_offline: 'true' } });

    writeFileSync(join(cwd, 'example.js'), example);
    const output = await run('node', ['example.js'], { cwd, env });
    for (const [file, code] of examples) writeFileSync(join(cwd, file), code);
    await run(process.execPath, [COMPILER, ...TYPE_CHECK, ...examples.map(([file]) => join(cwd, file))]);
    return output;
  });

await main(async () => {
  await run('node', ['scripts/packages.mjs']);
  const env = await startServer();
  const wanted = { core: '$1,250.00', api: '[', 'chat-core': 'assistant: You asked' };
  const tried = Object.entries(wanted).map(async ([folder, text]) => {
    const output = await tryPackage(folder, env);
    if (!output.includes(text)) throw new Complaint(`The example of ${folder} prints:\n${output}`);
  });
  await Promise.all(tried);
  process.exit();
});
