import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { fileOfImport } from './import-cycles.mjs';
import { Complaint } from './run.mjs';

/** The entries of a shared package, and how a file declares what outside callers must find there. */
const PACKAGES = [
  { folder: 'src/core', entries: ['src/core/index.ts'], declaration: /^export class (\w+Core)\b/m },
  {
    folder: 'src/api',
    entries: ['src/api/index.ts', 'src/api/root.ts'],
    // Each endpoint: first its path, then its route record.
    declaration: /^export const (\w+)[^]*^(?:export const \w+ = )?registerRoute\(/m,
  },
];

const LISTED = /^export\s(?!type\s)[^;']*?\sfrom\s'([^']+)'/gm;

/** All files that an index lists, also by way of the indexes that it lists. */
const filesListedIn = (index) =>
  [...readFileSync(index, 'utf8').matchAll(LISTED)].flatMap(([, name]) => {
    const file = fileOfImport(index, name);
    return file ? [file, ...filesListedIn(file)] : [];
  });

/** Fails when a field type or an endpoint is missing in the index that should list it. */
export async function checkIndexes() {
  const complaints = PACKAGES.flatMap(({ folder, entries, declaration }) => {
    const listed = new Set(entries.flatMap(filesListedIn));
    const files = readdirSync(folder, { recursive: true }).map((name) => join(folder, name));
    return files.flatMap((file) => {
      if (!file.endsWith('.ts') || file.endsWith('.test.ts') || listed.has(file)) return [];
      const [, name] = declaration.exec(readFileSync(file, 'utf8')) ?? [];
      return name ? [`${name} is missing in ${entries.join(' and ')}: no index lists ${file}.`] : [];
    });
  });
  if (complaints.length) throw new Complaint(complaints.join('\n'));
}
