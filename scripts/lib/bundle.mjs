import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { cp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

import { withProgress } from './report.mjs';
import { Complaint, inScratchFolder, run } from './run.mjs';

const SOURCES = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.config.ts',
  'babel.config.js',
  'metro.config.js',
  'scripts/lib/bundle.mjs',
  'scripts/lib/unused-parts.js',
  'package-lock.json',
  'patches',
  '.env',
];

/** A file in each built folder, with a hash of the sources that the build was made of. */
const STAMP = '.sources';

const ENVIRONMENT = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };

/** Makes Expo believe that it writes to a terminal: else it does not tell how far it is. */
const AS_TERMINAL = ['--import', 'data:text/javascript,process.stdout.isTTY=true'];
const PROGRESS = /[░▓] +(\d+)\.\d%/;

/** All files under a path. The path may also be that of a single file, or missing. */
export function* filesIn(path) {
  if (!existsSync(path)) return;
  if (statSync(path).isFile()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesIn(join(path, name));
}

function fingerprint(platform, { env = {}, project = '.', isUnpatched, debug }) {
  const hash = createHash('sha256').update(JSON.stringify({ platform, env, isUnpatched, debug }));
  // An app with routes of its own, such as the gallery, has its other files in the folder around these routes.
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

/** The files of the chat screen, as the client names them. */
const CHAT_FILES = /\["[^"]*\/chat-screen-[^\]]*\]/;

/** Lets a page that opens a chat load these files at once, and not only when the client runs and knows the page's address. */
function announceChat(folder, scripts) {
  const [files] = CHAT_FILES.exec(scripts.map((file) => readFileSync(file, 'utf8')).join()) ?? [];
  if (!files) return;
  const page = join(folder, 'index.html');
  const announce = `if (location.pathname.startsWith('/chat/'))
        for (const href of ${files}) document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }));`;
  writeFileSync(page, readFileSync(page, 'utf8').replace('<script>', `<script>\n      ${announce}`));
}

/** Puts a compressed copy beside each script. The server sends that copy. */
async function finishScripts(folder) {
  const scripts = [...filesIn(folder)].filter((file) => file.endsWith('.js'));
  announceChat(folder, scripts);
  const compress = promisify(brotliCompress);
  await Promise.all(scripts.map(async (file) => writeFileSync(`${file}.br`, await compress(readFileSync(file)))));
}

/** What can be built in place of the client: each of its pieces on its own, and the least that anybody's app can be. */
export const GALLERY = { name: 'the gallery', env: { ORVANE_ROUTES: 'gallery/routes' } };
export const EMPTY = { name: 'an empty app', project: 'bench/empty-app', isUnpatched: true };

/** Runs `work` in a copy of the project whose libraries are as they were published, without our patches. */
const withoutPatches = (project, work) =>
  inScratchFolder(join(tmpdir(), 'orvane-unpatched-'), async (folder) => {
    for (const path of ['package.json', 'package-lock.json', 'patches', 'node_modules', project]) {
      await cp(path, join(folder, path), { recursive: true, verbatimSymlinks: true });
    }
    await run('npx', ['patch-package', '--reverse'], { cwd: folder });
    // With a folder of its own for temporary files, Metro does not take what it has compiled of the patched libraries.
    await work(folder, { TMPDIR: folder });
  });

const FORM = {
  // The phone gets compiled code, for which short names make no difference.
  android: ['--no-bytecode', '--no-minify', '--source-maps'],
  web: [],
};

/** Builds an app of the project in `root` into `target`. */
async function exportApp(root, target, platform, { project = '.', env, debug, tell }) {
  const options = ['--platform', platform, '--output-dir', resolve(target), ...FORM[platform]];
  if (debug) options.push('--dev');
  const expo = (...flags) =>
    run(process.execPath, [...flags, resolve(root, 'node_modules/expo/bin/cli'), 'export', ...options], {
      cwd: join(root, project),
      env: { ...ENVIRONMENT, ...env },
      onLine: (text) => {
        const [, percent] = PROGRESS.exec(text) ?? [];
        if (percent) tell?.(`${percent} % of its modules read`);
      },
    });
  try {
    // With a terminal, the reason of a failure gets lost. So a failed build runs again without one, and says why it fails.
    const output = await (tell ? expo(...AS_TERMINAL).catch(() => expo()) : expo());
    // Expo ends as if all were well when somebody stops it. It says this only when all files are there.
    if (!output.includes('Exported:')) throw { output, reason: 'was stopped' };
  } catch ({ output, reason }) {
    throw new Complaint(`The ${platform} client cannot be built: Expo ${reason}.\n${output.trim()}`);
  }
}

/** Replaces the built folder at once, so that a running server finds either the old files or the new ones. */
function putInPlace(made, folder) {
  const old = `${made}.old`;
  if (existsSync(folder)) renameSync(folder, old);
  renameSync(made, folder);
  rmSync(old, { recursive: true, force: true });
}

const inSilence = (_name, work) => work();

/** Builds the client, or the app that `form` describes, into `folder`, unless the one there is made of the same sources. */
export async function bundle(platform, folder, form = {}) {
  const { name = 'the client', progress = inSilence } = form;
  const current = fingerprint(platform, form);
  const stamp = join(folder, STAMP);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === current) return;
  await progress(`Building ${name} for a ${platform === 'web' ? 'browser' : 'phone'}`, (tell) =>
    inScratchFolder(`${folder}.`, async (made) => {
      const make = (root, env) => exportApp(root, made, platform, { ...form, env: { ...form.env, ...env }, tell });
      await (form.isUnpatched ? withoutPatches(form.project, make) : make('.'));
      if (platform === 'web') await finishScripts(made);
      writeFileSync(join(made, STAMP), current);
      putInPlace(made, folder);
    }),
  );
}

/** Does the same, and tells a waiting user how far it is. */
export const build = (platform, folder, form) => bundle(platform, folder, { ...form, progress: withProgress });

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
