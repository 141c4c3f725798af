import { createServer } from 'node:net';

import { Complaint } from './run.mjs';

const REASONS = {
  EADDRINUSE: (port) => `Port ${port} is in use. Stop the other program, or choose another port: PORT=${port + 1}`,
  EACCES: (port) => `This user may not open port ${port}. Choose one above 1024: PORT=4871`,
  EADDRNOTAVAIL: (_port, host) => `This machine has no address ${host}. HOST=0.0.0.0 stands for all that it has.`,
  ENOTFOUND: (_port, host) => `HOST=${host} names no address of this machine. HOST=0.0.0.0 stands for all that it has.`,
};

/**
 * Fails when the demo server can't listen at this address, so that nobody learns that only after minutes of installing and
 * building.
 */
export async function checkAddress({ PORT = '4870', HOST = '127.0.0.1' }) {
  const port = Number(PORT);
  if (!/^\d+$/.test(PORT) || port > 65_535) throw new Complaint(`PORT is a number up to 65535, and not "${PORT}".`);
  await new Promise((resolve, reject) => {
    const server = createServer();
    server.on('error', ({ code, message }) => reject(new Complaint(REASONS[code]?.(port, HOST) ?? message)));
    server.listen(port, HOST, () => server.close(resolve));
  });
}
