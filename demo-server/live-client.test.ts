import { serve } from '@hono/node-server';
import { once } from 'node:events';
import http, { type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createApp } from './app';
import { passSockets } from './live-client';

const addressOf = (server: Pick<Server, 'address'>) => `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

test('the bundler gives the files of the client and tells of changes, and the demo server answers all else', async () => {
  // Port 0 lets the system choose a free one, so the address can be read only after the listening
  // event.
  const bundler = http.createServer(({ url }, answer) => answer.end(`bundler: ${url}`)).listen(0, '127.0.0.1');
  const agreed = 'Connection: Upgrade\r\nUpgrade: websocket\r\n\r\n';
  // The path stands in the status line, where the client can read it as the status message.
  bundler.on('upgrade', ({ url }, socket) => socket.end(`HTTP/1.1 101 ${url}\r\n${agreed}`));
  await once(bundler, 'listening');
  const server = serve({ fetch: createApp(addressOf(bundler)).fetch, hostname: '127.0.0.1', port: 0 });
  passSockets(server, addressOf(bundler));
  await once(server, 'listening');
  const read = async (path: string) => (await fetch(addressOf(server) + path)).text();

  expect(await read('/chat/a?text=b%20c')).toBe('bundler: /chat/a?text=b%20c');
  expect(await read('/api/auth/user/me')).toContain('Unauthorized');
  const connect = (Origin: string) =>
    http.get(`${addressOf(server)}/hot`, { headers: { Connection: 'Upgrade', Upgrade: 'websocket', Origin } });
  const [{ statusMessage }] = await once(connect(addressOf(server)), 'upgrade');
  expect(statusMessage).toBe('/hot');
  // Any site that the developer visits may try that.
  await expect(once(connect('http://stranger.example'), 'upgrade')).rejects.toThrow('socket hang up');

  server.close();
  bundler.close();
});
