import { existsSync, readFileSync } from 'node:fs';

import { Complaint, run } from './run.mjs';

const packagesOf = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : undefined);

/** Whether node_modules holds what the lock file asks for. */
function isInstalled() {
  const wanted = packagesOf('package-lock.json');
  const present = packagesOf('node_modules/.package-lock.json');
  if (!present) return false;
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
