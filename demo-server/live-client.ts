import type { ServerType } from '@hono/node-server';
import { Hono } from 'hono';
import { proxy } from 'hono/proxy';
import type { IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';

/** Whether the client comes from an address, and not from a folder. */
export const isLive = (client: string) => client.startsWith('http://');

/** The browser client as the bundler's own server has it at this moment. */
export const liveClient = (bundler: string) =>
  new Hono().all('*', async ({ req }) => {
    const { pathname, search } = new URL(req.url);
    const answer = await proxy(bundler + pathname + search, req);
    // Another site could load the sources as a script of its own, and read them there.
    answer.headers.set('Cross-Origin-Resource-Policy', 'same-origin');
    return answer;
  });

/** How a page begins the last message on its socket. */
const FAREWELL = 0x88;

/**
 * The bundler must not learn that a page has gone while it still works on a change: it would tell the next page nothing. So
 * whoever saves a file and reloads the page at once would see no further change.
 */
const LEAVE_MS = 10_000;

/** Lets the bundler tell open pages what has changed. */
export function passSockets(server: ServerType, bundler: string) {
  const { hostname, port } = new URL(bundler);
  server.on('upgrade', ({ method, url, headers }: IncomingMessage, page: Duplex, head: Buffer) => {
    // A browser lets any site open a socket here, and the bundler would send it what is in changed files.
    if (!headers.origin?.endsWith(`://${headers.host}`)) return page.destroy();
    const source = connect(Number(port), hostname);
    const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
    source.write(`${method} ${url} HTTP/1.1\r\n${lines.join('')}\r\n`);
    source.write(head);
    source.pipe(page);
    page.on('data', (chunk: Buffer) => (chunk[0] === FAREWELL ? page.destroy() : source.write(chunk)));
    page.on('end', () => page.destroy());
    page.on('close', () => setTimeout(() => source.destroy(), LEAVE_MS).unref());
    source.on('close', () => page.destroy());
    // Either side may break off, and is closed then.
    for (const side of [page, source]) side.on('error', () => {});
  });
}
