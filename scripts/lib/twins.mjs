import { build } from 'esbuild';

import { filesIn } from './bundle.mjs';

const ROUTES = ['src/routes', 'gallery/routes'];

/**
 * Fails when a browser's twin lacks a name that something imports. The compiler knows only the phone's file, so the client of
 * the browser is put together here, without its libraries.
 */
export async function checkTwins() {
  const entries = ['index.ts', ...ROUTES.flatMap((folder) => [...filesIn(folder)])];
  await build({
    stdin: { contents: entries.map((file) => `import './${file}';`).join('\n'), resolveDir: '.' },
    bundle: true,
    write: false,
    format: 'esm',
    packages: 'external',
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts'],
    alias: { 'react-native-svg': './src/device/views/svg.web.tsx' },
    loader: { '.png': 'empty' },
    // A twin that exports nothing at all would only be warned of.
    logOverride: { 'import-is-undefined': 'error' },
    logLevel: 'silent',
  });
}
