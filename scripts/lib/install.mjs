import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { withProgress } from './report.mjs';
import { Complaint, run } from './run.mjs';

/** A file with a hash of what was installed and patched. It is written last, so a broken installation has no such file. */
const MARK = 'node_modules/.installed';

function fingerprint() {
  const patches = readdirSync('patches').filter((name) => name.endsWith('.patch'));
  const hash = createHash('sha256');
  for (const file of ['package-lock.json', ...patches.map((name) => join('patches', name))]) {
    hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** Patches the packages. Every installation ends with this, also one that was started with `npm install`. */
export async function patchPackages() {
  rmSync(MARK, { force: true });
  await run('npx', ['patch-package', '--error-on-fail', '--error-on-warn']);
  writeFileSync(MARK, fingerprint());
}

/** Whether this Node.js is among those that package.json names, such as `^20.19.4 || >=24.3.0`. */
function checkNode() {
  const { node } = JSON.parse(readFileSync('package.json', 'utf8')).engines;
  const version = process.versions.node;
  const fits = node.split(' || ').some((range) => {
    const [, sign, least] = /^(\^|>=)(.+)/.exec(range);
    const isLater = version.localeCompare(least, 'en', { numeric: true }) >= 0;
    return isLater && (sign === '>=' || parseInt(version) === parseInt(least));
  });
  const least = node.replace(/[\^>=]/g, '').replaceAll(' ||', ',');
  if (!fits) throw new Complaint(`This is Node.js ${version}. The client needs ${least} or later.`);
}

export async function installPackages() {
  checkNode();
  if (existsSync(MARK) && readFileSync(MARK, 'utf8') === fingerprint()) return;
  try {
    await withProgress('Installing packages (about a minute, only now)', () =>
      run('npm', ['ci', '--no-audit', '--no-fund']),
    );
  } catch (error) {
    const offline = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ETIMEDOUT|ENETUNREACH|ECONNRESET/.test(error.output);
    throw offline ? new Complaint('The packages cannot be installed: no way to the npm registry.') : error;
  }
}
