import { createHash } from 'node:crypto';
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { brotliCompressSync, constants } from 'node:zlib';

import { Complaint, run } from './run.mjs';

const SOURCES = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'patches',
  '.env',
];

const ENVIRONMENT = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };

/** All files under a path, which may be one itself or missing. */
export function* filesIn(path) {
  if (!existsSync(path)) return;
  if (statSync(path).isFile()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesIn(join(path, name));
}

function fingerprint(platform, { env, project, patched, debug }) {
  const hash = createHash('sha256').update(JSON.stringify({ platform, env, patched, debug }));
  // An app with routes of its own has its other files beside them.
  const others = env.ORVANE_ROUTES ? dirname(env.ORVANE_ROUTES) : join(project, 'app');
  for (const file of [...SOURCES, others].flatMap((source) => [...filesIn(source)])) {
    if (!/\.test\.tsx?$/.test(file)) hash.update(file).update(readFileSync(file));
  }
  for (const name of Object.keys(process.env)
    .filter((key) => key.startsWith('ORVANE_'))
    .sort()) {
    hash.update(`${name}=${process.env[name]}`);
  }
  return hash.digest('hex');
}

/** Beside each script its short form, which the server sends in its place. */
function compressScripts(folder) {
  for (const file of filesIn(folder)) {
    // The highest quality takes ten times as long, for a tenth of the size.
    const params = { [constants.BROTLI_PARAM_QUALITY]: 9 };
    if (file.endsWith('.js')) writeFileSync(`${file}.br`, brotliCompressSync(readFileSync(file), { params }));
  }
}

/** What can be built in place of the client: each of its pieces on its own, and the least that anybody's app can be. */
export const GALLERY = { env: { ORVANE_ROUTES: 'gallery/routes' } };
export const EMPTY = { project: 'bench/empty-app', patched: false };

/** Runs `work` in a copy of the project whose libraries are as they were published, without our patches. */
async function withoutPatches(project, work) {
  const folder = mkdtempSync(join(tmpdir(), 'orvane-unpatched-'));
  try {
    for (const path of ['package.json', 'package-lock.json', 'patches', 'node_modules', project]) {
      cpSync(path, join(folder, path), { recursive: true, verbatimSymlinks: true });
    }
    await run('npx', ['patch-package', '--reverse'], { cwd: folder });
    // What was compiled for the patched ones stays in the machine's own folder.
    await work(join(folder, project), { TMPDIR: folder });
  } finally {
    rmSync(folder, { recursive: true });
  }
}

const FORM = {
  // The phone gets compiled code, for which short names make no difference.
  android: ['--no-bytecode', '--no-minify', '--source-maps'],
  web: [],
};

/** Builds the client, or the app in `project`, into `folder`, unless the one there is made of the same sources. */
export async function bundle(platform, folder, { env = {}, project = '.', patched = true, debug = false } = {}) {
  const stamp = join(folder, '.sources');
  const current = fingerprint(platform, { env, project, patched, debug });
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === current) return false;
  rmSync(folder, { recursive: true, force: true });
  const options = ['--platform', platform, '--output-dir', resolve(folder), ...FORM[platform]];
  const build = (cwd, more) =>
    run('npx', ['expo', 'export', ...options, ...(debug ? ['--dev'] : [])], {
      cwd,
      env: { ...ENVIRONMENT, ...env, ...more },
    });
  try {
    await (patched ? build(project) : withoutPatches(project, build));
  } catch (error) {
    if (error.output === undefined) throw error;
    throw new Complaint(`The ${platform} client cannot be built.\n${error.output}`);
  }
  if (platform === 'web') compressScripts(folder);
  writeFileSync(stamp, current);
  return true;
}

/** How many MB of bytecode the Android client in `folder` becomes on a phone. */
export async function bytecodeSize(folder) {
  const { buildHermesBundleAsync } = await import('@expo/metro-config/build/serializer/exportHermes.js');
  const { fileMetadata } = JSON.parse(readFileSync(join(folder, 'metadata.json'), 'utf8'));
  const filename = join(folder, fileMetadata.android.bundle);
  const code = readFileSync(filename, 'utf8');
  // A release keeps the map of its code apart, and with a map the bytecode is that of a release.
  const map = readFileSync(`${filename}.map`, 'utf8');
  const { hbc } = await buildHermesBundleAsync({ projectRoot: resolve('.'), filename, code, map, minify: true });
  return hbc.length / 1e6;
}
