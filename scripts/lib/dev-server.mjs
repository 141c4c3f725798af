import { createServer } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import { withProgress } from './report.mjs';
import { Complaint, main, run } from './run.mjs';

const HOST = '127.0.0.1';

const ENVIRONMENT = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // Otherwise it would tell the whole network of itself, and load a debugger for phones from elsewhere.
  EXPO_UNSTABLE_HEADLESS: '1',
  // All screens are one bundle: with one for each, the bundler would work through the same modules twenty times.
  EXPO_NO_METRO_LAZY: '1',
};

const findFreePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, HOST, () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });

/** Loads the client as a browser does, so that it is compiled before somebody waits for it. */
async function loadClient(address) {
  const page = await fetch(address).catch(() => undefined);
  if (!page) return wait(100).then(() => loadClient(address));
  const [, script] = /<script src="([^"]+)"/.exec(await page.text());
  await (await fetch(address + script)).text();
}

/** Starts the bundler's own server, which compiles what has changed and tells open pages of it. Gives its address. */
export async function startBundler() {
  const port = await findFreePort();
  const address = `http://${HOST}:${port}`;
  let isReady = false;
  const serve = async () => {
    const ended = await run(process.execPath, ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', port], {
      env: ENVIRONMENT,
      // At first it tells how it is set up, and an address without the demo server.
      onLine: (text) => isReady && process.stdout.write(text),
    }).catch(({ output }) => output);
    throw new Complaint(`The bundler has ended.\n${isReady ? '' : ended.trim()}`);
  };
  // Without it, all else ends too.
  main(serve);
  await withProgress('Building the client for a browser', () => loadClient(address));
  isReady = true;
  return address;
}
