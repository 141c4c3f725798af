import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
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
  '.env',
];

const ENVIRONMENT = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };

/** All files under a path, which may be one itself or missing. */
export function* filesIn(path) {
  if (!existsSync(path)) return;
  if (statSync(path).isFile()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesIn(join(path, name));
}

function fingerprint(platform, env, project) {
  const hash = createHash('sha256').update(platform).update(JSON.stringify(env));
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

/** Builds the client, or the app in `project`, into `folder`, unless the one there is made of the same sources. */
export async function bundle(platform, folder, env = {}, project = '.') {
  const stamp = join(folder, '.sources');
  const current = fingerprint(platform, env, project);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === current) return false;
  rmSync(folder, { recursive: true, force: true });
  try {
    // A release keeps the map of its code apart, and so the size is that of a release. The browser gets none.
    const maps = platform === 'android' ? ['--source-maps'] : [];
    await run('npx', ['expo', 'export', '--platform', platform, '--output-dir', resolve(folder), ...maps], {
      cwd: project,
      env: { ...ENVIRONMENT, ...env },
    });
  } catch ({ output }) {
    throw new Complaint(`The ${platform} client cannot be built.\n${output}`);
  }
  if (platform === 'web') compressScripts(folder);
  writeFileSync(stamp, current);
  return true;
}

/** How much bytecode the Android client in `folder` has, in MB. */
export const bytecodeSize = (folder) =>
  [...filesIn(folder)].filter((file) => file.endsWith('.hbc')).reduce((sum, file) => sum + statSync(file).size, 0) /
  1e6;
