// Makes ordinary packages of the folders that others build on, ES modules with types: files in dist/packages that npm
// installs.
import { cpSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';
import ts from 'typescript';

import { withProgress } from './lib/report.mjs';
import { Complaint, main, run } from './lib/run.mjs';

const SOURCES = resolve('src');
const TARGET = resolve('dist/packages');
const ENTRIES = { core: ['index.ts'], api: ['index.ts', 'root.ts'], 'chat-core': ['index.ts'] };
const FOLDERS = Object.keys(ENTRIES);
/** An application has one of each, which all that it is made of must share. */
const SHARED = ['react', '@tanstack/react-query'];

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'));
const { version, license, engines, dependencies, devDependencies } = readJson('package.json');
const resolutions = ts.createModuleResolutionCache(process.cwd(), (file) => file);
const nameOf = (folder) => `@orvane/${folder}`;
/** Without the version, so that the command which installs it stays the same. */
const fileOf = (folder) => `orvane-${folder}.tgz`;
const folderOf = (file) => relative(SOURCES, file).split(sep)[0];

function compile() {
  const host = { ...ts.sys, onUnRecoverableConfigFileDiagnostic: () => {} };
  const { options } = ts.getParsedCommandLineOfConfigFile('tsconfig.json', {}, host);
  const entries = FOLDERS.flatMap((folder) => ENTRIES[folder].map((file) => join(SOURCES, folder, file)));
  const program = ts.createProgram(entries, {
    ...options,
    noEmit: false,
    // The test run does that, for all of the code.
    noCheck: true,
    declaration: true,
    target: ts.ScriptTarget.ES2022,
    module: ts.ModuleKind.ESNext,
    rootDir: SOURCES,
    outDir: TARGET,
    types: ['node'],
  });
  const needed = Object.fromEntries(FOLDERS.map((folder) => [folder, new Set()]));
  const { diagnostics } = program.emit(undefined, (file, text, _mark, _onError, [source]) => {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, nameFiles(text, source.fileName, options, needed));
  });
  if (diagnostics.length) throw new Complaint(ts.formatDiagnostics(diagnostics, ts.createCompilerHost(options)));
  return needed;
}

/** Node wants each import to name a file, or a package with a path that this package offers. */
function nameFiles(text, source, options, needed) {
  const name = (wanted) => {
    const { resolvedModule } = ts.resolveModuleName(wanted, source, options, ts.sys, resolutions);
    const own = folderOf(source);
    if (!resolvedModule || resolvedModule.isExternalLibraryImport) {
      const [, library, path] = /^((?:@[^/]+\/)?[^/]+)(\/.+)?$/.exec(wanted);
      if (library.startsWith('node:')) return wanted;
      needed[own].add(library);
      const hasExports = path && readJson(`node_modules/${library}/package.json`).exports;
      return path && !hasExports ? `${wanted}.js` : wanted;
    }
    const file = resolvedModule.resolvedFileName.replace(/\.ts$/, '.js');
    const folder = folderOf(file);
    if (folder !== own) {
      needed[own].add(nameOf(folder));
      return `${nameOf(folder)}/${relative(join(SOURCES, folder), file)}`;
    }
    const path = relative(dirname(source), file);
    return path.startsWith('.') ? path : `./${path}`;
  };
  let named = text;
  for (const { fileName, pos } of ts.preProcessFile(text, true).importedFiles.reverse()) {
    named = `${named.slice(0, pos)}${JSON.stringify(name(fileName))}${named.slice(pos + fileName.length + 2)}`;
  }
  return named;
}

const versionOf = (library) => {
  // No registry has it: npm finds the file beside the one that asks for it.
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
  const needed = compile();
  for (const folder of FOLDERS) describe(folder, needed[folder]);
  await Promise.all(FOLDERS.map(pack));
}

await main(async () => {
  await withProgress('Making the packages (about a minute)', makePackages);
  console.log(`${FOLDERS.map(fileOf).join(', ')} are in dist/packages`);
});
