import { cpSync, existsSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { run } from './run.mjs';

const FILES = ['package.json', 'app.config.ts', 'tsconfig.json', 'index.ts', 'assets'];

/** Generates the native Android project in a scratch folder, so that a mistake in its settings shows without an SDK. */
export async function generateNativeProject() {
  const folder = mkdtempSync(join(tmpdir(), 'orvane-android-'));
  try {
    for (const file of FILES.filter(existsSync)) cpSync(file, join(folder, file), { recursive: true });
    symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
    await run('npx', ['expo', 'prebuild', '--platform', 'android', '--no-install'], {
      cwd: folder,
      env: { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_GIT_STATUS: '1' },
    });
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
