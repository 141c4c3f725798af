// Installs each shared package into an empty folder, by the command in its README, and runs the examples there against the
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
      if (!token) return;
      started({ ORVANE_SERVER: address, ORVANE_TOKEN: token, ORVANE_TOKENS: `${token} orvane-colleague-token` });
    };
    run(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], { env: { PORT: '0' }, onLine }).catch(
      ({ output: said }) => failed(new Complaint(`The demo server does not start:\n${said}`)),
    );
  });

/** Installs one package by the command in its README, and gives what the examples there print. */
const tryPackage = (folder, env) =>
  inScratchFolder(join(tmpdir(), 'orvane-package-'), async (cwd) => {
    writeFileSync(join(cwd, 'package.json'), '{ "private": true, "type": "module" }');
    for (const file of readdirSync(PACKAGES).filter((name) => name.endsWith('.tgz'))) {
      copyFileSync(join(PACKAGES, file), join(cwd, file));
    }
    const readme = readFileSync(join(PACKAGES, folder, 'README.md'), 'utf8');
    const [, command] = /```sh\n(.*)\n```/.exec(readme);
    const [program, ...args] = command.split(' ');
    await run(program, args, { cwd, env: { npm_config_prefer_offline: 'true' } });

    const files = [];
    let output = '';
    for (const [, language, code] of readme.matchAll(/```([jt]s)\n([^]*?)```/g)) {
      const name = join(cwd, `example-${files.length}`);
      files.push(`${name}.ts`);
      writeFileSync(`${name}.ts`, code);
      if (language === 'ts') continue;
      writeFileSync(`${name}.js`, code);
      output += await run('node', [`${name}.js`], { cwd, env });
    }
    await run(process.execPath, [COMPILER, ...TYPE_CHECK, ...files]);
    return output;
  });

await main(async () => {
  await run('node', ['scripts/packages.mjs']);
  const env = await startServer();
  const wanted = {
    core: /\$1,250\.00/,
    // Each user's calls go out with their own token.
    api: /\[[^]*Mira Okafor has [^]*Jonas Lindqvist has /,
    'chat-core': /assistant: You asked/,
  };
  const tried = Object.entries(wanted).map(async ([folder, answer]) => {
    const output = await tryPackage(folder, env);
    if (!answer.test(output)) throw new Complaint(`The examples of ${folder} print:\n${output}`);
  });
  await Promise.all(tried);
  process.exit();
});
