// Makes ordinary packages of the folders that others build on, ES modules with types: files in dist/packages that npm
// installs.
import { cpSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';
import ts from 'typescript';

import { filesIn } from './lib/bundle.mjs';
import { fileOfImport } from './lib/import-cycles.mjs';
import { withProgress } from './lib/report.mjs';
import { main, run } from './lib/run.mjs';
import { COMPILER } from './lib/types.mjs';

const SOURCES = resolve('src');
const TARGET = resolve('dist/packages');
const ENTRIES = { core: ['index.ts'], api: ['index.ts', 'root.ts'], 'chat-core': ['index.ts'] };
const FOLDERS = Object.keys(ENTRIES);
/** Libraries that must be there only once in an application. So the packages don't bring them, but ask for them. */
const SHARED = ['react', '@tanstack/react-query'];

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'));
const { version, license, engines, dependencies, devDependencies } = readJson('package.json');
const nameOf = (folder) => `@orvane/${folder}`;
/** The file of a package. Its name has no version, so the command that installs the package stays the same. */
const fileOf = (folder) => `orvane-${folder}.tgz`;
const folderOf = (file) => relative(SOURCES, file).split(sep)[0];

/** Writes the code and its types, and gives what each folder needs. */
async function compile() {
  const config = join(TARGET, 'tsconfig.json');
  const compilerOptions = {
    noEmit: false,
    // The test run checks the types of all code, so they need not be checked again here.
    noCheck: true,
    declaration: true,
    target: 'es2022',
    module: 'esnext',
    rootDir: SOURCES,
    outDir: TARGET,
    types: ['node'],
  };
  const files = FOLDERS.flatMap((folder) => ENTRIES[folder].map((file) => join(SOURCES, folder, file)));
  mkdirSync(TARGET, { recursive: true });
  writeFileSync(config, JSON.stringify({ extends: resolve('tsconfig.json'), compilerOptions, include: [], files }));
  await run(process.execPath, [COMPILER, '--project', config]);
  rmSync(config);

  const needed = Object.fromEntries(FOLDERS.map((folder) => [folder, new Set()]));
  for (const file of filesIn(TARGET)) {
    const source = join(SOURCES, relative(TARGET, file));
    writeFileSync(file, nameFiles(readFileSync(file, 'utf8'), source, needed));
  }
  return needed;
}

/** Node wants each import to name a file, or a package with a path that this package offers. */
function nameFiles(text, source, needed) {
  const name = (wanted) => {
    const imported = fileOfImport(source, wanted);
    const own = folderOf(source);
    if (!imported) {
      const [, library, path] = /^((?:@[^/]+\/)?[^/]+)(\/.+)?$/.exec(wanted);
      if (library.startsWith('node:')) return wanted;
      needed[own].add(library);
      const hasExports = path && readJson(`node_modules/${library}/package.json`).exports;
      return path && !hasExports ? `${wanted}.js` : wanted;
    }
    const file = resolve(imported).replace(/\.ts$/, '.js');
    const folder = folderOf(file);
    if (folder !== own) {
      needed[own].add(nameOf(folder));
      return `${nameOf(folder)}/${relative(join(SOURCES, folder), file)}`;
    }
    const path = relative(dirname(source), file);
    return path.startsWith('.') ? path : `./${path}`;
  };
  const parts = [];
  let end = 0;
  for (const { fileName, pos } of ts.preProcessFile(text, true).importedFiles) {
    parts.push(text.slice(end, pos), JSON.stringify(name(fileName)));
    end = pos + fileName.length + 2;
  }
  return parts.join('') + text.slice(end);
}

const versionOf = (library) => {
  // These packages are in no registry, so npm takes the file beside the one that asks for it.
  const own = FOLDERS.find((folder) => nameOf(folder) === library);
  if (own) return `file:${fileOf(own)}`;
  return dependencies[library] ?? devDependencies[library] ?? readJson(`node_modules/${library}/package.json`).version;
};

function describe(folder, libraries) {
  const versionsOf = (names) => Object.fromEntries(names.map((library) => [library, versionOf(library)]));
  const needed = [...libraries].sort();
  const entries = ENTRIES[folder].map((file) => file.replace('.ts', ''));
  const description = {
    name: nameOf(folder),
    version,
    license,
    engines,
    type: 'module',
    // Bundlers leave out what a web page doesn't use. An endpoint stays, since it registers its route when it is loaded, and
    // the API document tells all that are registered.
    sideEffects: folder === 'api',
    exports: {
      ...Object.fromEntries(
        entries.map((entry) => [
          entry === 'index' ? '.' : `./${entry}`,
          { types: `./${entry}.d.ts`, default: `./${entry}.js` },
        ]),
      ),
      './*': './*',
    },
    dependencies: versionsOf(needed.filter((library) => !SHARED.includes(library))),
    peerDependencies: versionsOf(needed.filter((library) => SHARED.includes(library))),
  };
  writeFileSync(join(TARGET, folder, 'package.json'), `${JSON.stringify(description, null, 2)}\n`);
  cpSync(join(SOURCES, folder, 'README.md'), join(TARGET, folder, 'README.md'));
}

async function pack(folder) {
  await run('npm', ['pack'], { cwd: join(TARGET, folder) });
  renameSync(join(TARGET, folder, `orvane-${folder}-${version}.tgz`), join(TARGET, fileOf(folder)));
}

async function makePackages() {
  rmSync(TARGET, { recursive: true, force: true });
  const needed = await compile();
  for (const folder of FOLDERS) describe(folder, needed[folder]);
  await Promise.all(FOLDERS.map(pack));
}

await main(async () => {
  await withProgress('Making the packages', makePackages);
  console.log(`${FOLDERS.map(fileOf).join(', ')} are in dist/packages`);
});
