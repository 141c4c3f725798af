import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import type { Page } from 'playwright-core';

/** Stands between a browser and a server. A test can cut the connection, even in the middle of an answer. */
export async function layCable(server: string) {
  const { hostname, port } = new URL(server);
  const sockets = new Set<Socket>();
  let cut = false;
  const cable = createServer((near) => {
    if (cut) return near.destroy();
    const far = connect(Number(port), hostname);
    const close = () => [near, far].forEach((socket) => socket.destroy());
    for (const socket of [near, far]) socket.on('error', close).on('close', close);
    near.pipe(far).pipe(near);
    sockets.add(near);
  });
  await new Promise<void>((resolve) => cable.listen(0, '127.0.0.1', resolve));
  // A test that fails does not close the cable. Without this, the cable would keep the test run alive for ever.
  cable.unref();
  return {
    origin: `http://127.0.0.1:${(cable.address() as AddressInfo).port}`,
    async pull(page: Page) {
      cut = true;
      sockets.forEach((socket) => socket.destroy());
      await page.context().setOffline(true);
    },
    async plugIn(page: Page) {
      cut = false;
      await page.context().setOffline(false);
    },
    close: () => cable.close(),
  };
}
