import { run } from './run.mjs';

/** Expo first writes down which routes there are, so that a link to any other is a type error. */
export async function checkTypes() {
  await run('npx', ['expo', 'customize', 'tsconfig.json'], {
    env: { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  await run('npx', ['tsc', '--noEmit', '--incremental', '--tsBuildInfoFile', 'dist/types.tsbuildinfo']);
}
