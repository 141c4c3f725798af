import { serve } from '@hono/node-server';
import { networkInterfaces } from 'node:os';

import { createApp } from './app';
import { isLive, passSockets } from './live-client';
import { COLLEAGUE_LOGIN, DEMO_LOGIN, DEMO_TOKEN, NEW_LOGIN } from './users';

const { HOST: hostname = '127.0.0.1', PORT = '4870', CLIENT = 'dist/web' } = process.env;

/** By which names a browser finds the server: where it listens everywhere, that of this machine in each network. */
function findHosts(): string[] {
  if (hostname !== '0.0.0.0' && hostname !== '::') return [hostname.includes(':') ? `[${hostname}]` : hostname];
  const addresses = Object.values(networkInterfaces()).flatMap((own) => own ?? []);
  return ['localhost', ...addresses.filter((own) => own.family === 'IPv4' && !own.internal).map((own) => own.address)];
}

// The server never closes an idle connection. On a busy machine, a phone in a test might send a request just then, which would
// fail.
const serverOptions = { keepAliveTimeout: 0 };

const server = serve({ fetch: createApp(CLIENT).fetch, hostname, port: Number(PORT), serverOptions }, ({ port }) => {
  // The addresses of the apps contain the port, also when the system has chosen it.
  process.env.PORT = String(port);
  const addresses = findHosts().map((host) => `http://${host}:${port}`);
  console.log(`\n  Orvane is at  ${addresses.join('  ')}`);
  console.log(`  Sign in with  ${DEMO_LOGIN.email}  ${DEMO_LOGIN.password}`);
  console.log(`  As a colleague ${COLLEAGUE_LOGIN.email}  ${COLLEAGUE_LOGIN.password}`);
  console.log(`  As a new user ${NEW_LOGIN.email}  ${NEW_LOGIN.password}`);
  console.log(`  Scripts use the token  ${DEMO_TOKEN}\n`);
});

if (isLive(CLIENT)) passSockets(server, CLIENT);

server.on('error', ({ message }) => {
  console.error(message);
  process.exit(1);
});
