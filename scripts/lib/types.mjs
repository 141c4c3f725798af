import { resolve } from 'node:path';

import { run } from './run.mjs';

/** Checks in a third of the time of the one named `typescript`, which lint can't do without. */
export const COMPILER = resolve('node_modules/typescript-7/bin/tsc');

/** Expo first writes down which routes there are, so that a link to any other is a type error. */
export async function checkTypes() {
  await run('npx', ['expo', 'customize', 'tsconfig.json'], {
    env: { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  await run(process.execPath, [COMPILER, '--noEmit']);
}
