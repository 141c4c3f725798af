import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

import { Complaint, run } from './run.mjs';

const packagesOf = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : undefined);

const INSTALLED = 'node_modules/.package-lock.json';

const changedAt = (file) => statSync(file).mtimeMs;

/** Whether node_modules holds what the lock file asks for, with the patches that there are now. */
function isInstalled() {
  const wanted = packagesOf('package-lock.json');
  const present = packagesOf(INSTALLED);
  if (!present) return false;
  const patches = readdirSync('patches').filter((name) => name.endsWith('.patch'));
  if (patches.some((patch) => changedAt(join('patches', patch)) > changedAt(INSTALLED))) return false;
  return Object.entries(wanted).every(
    ([name, { version, optional }]) => !name || optional || present[name]?.version === version,
  );
}

export async function installPackages() {
  const [major] = process.versions.node.split('.');
  if (Number(major) < 20) throw new Complaint(`This needs Node.js 20 or later; this is ${process.version}.`);
  if (isInstalled()) return;
  console.log('Installing packages (about a minute, only now)…');
  try {
    await run('npm', ['ci', '--no-audit', '--no-fund']);
  } catch ({ output = '', message }) {
    const offline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH|ECONNRESET/.test(output);
    throw new Complaint(
      offline
        ? 'The packages cannot be installed: no way to the npm registry.'
        : `npm ci failed.\n${output || message}`,
    );
  }
}
