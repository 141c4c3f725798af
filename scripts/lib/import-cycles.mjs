import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { Complaint } from './run.mjs';

/** Imports and re-exports of values; those of types are gone before anything runs. */
const IMPORT = /^(?:import|export)\s(?!type\s)(?:[^;']*?\sfrom\s)?'(\.{1,2}\/[^']+|@\/[^']+)'/gm;

const FOLDERS = ['src', 'gallery', 'demo-server', 'test', 'e2e', 'phone'];

const ENDINGS = ['.ts', '.tsx', '/index.ts', '/index.tsx'];

/** The file of ours that `from` imports by this name, if it is one. */
export const fileOfImport = (from, name) => {
  if (!/^(\.|@\/)/.test(name)) return undefined;
  const path = name.startsWith('@/') ? join('src', name.slice(2)) : join(dirname(from), name);
  return ENDINGS.map((ending) => path + ending).find(existsSync);
};

const importsOf = (file) =>
  [...readFileSync(file, 'utf8').matchAll(IMPORT)].map(([, name]) => fileOfImport(file, name)).filter(Boolean);

const sourcesIn = (folder) =>
  readdirSync(folder, { recursive: true })
    .filter((name) => /\.tsx?$/.test(name))
    .map((name) => join(folder, name));

/** Fails when files import each other in a circle: one of them would find the other half loaded. */
export async function checkImportCycles() {
  const done = new Set();
  const path = [];
  const visit = (file) => {
    if (path.includes(file)) throw new Complaint([...path.slice(path.indexOf(file)), file].join('\n  → '));
    if (done.has(file)) return;
    path.push(file);
    importsOf(file).forEach(visit);
    path.pop();
    done.add(file);
  };
  FOLDERS.flatMap(sourcesIn).forEach(visit);
}
