import { spawn } from 'node:child_process';

/** Starts a demo server of its own on a free port. */
export async function startServer(client: string) {
  const child = spawn(process.execPath, ['--import', 'tsx', 'demo-server/main.ts'], {
    env: { ...process.env, PORT: '0', HOST: '127.0.0.1', CLIENT: client },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const origin = await new Promise<string>((resolve, reject) => {
    child.stdout.on('data', (text) => {
      const address = /http:\S+/.exec(String(text));
      if (address) resolve(address[0]);
    });
    child.on('close', () => reject(new Error('The demo server ended before it was ready')));
  });
  return {
    origin,
    takeProblems: async (): Promise<string[]> => (await fetch(`${origin}/demo/problems`)).json(),
    stop: () =>
      new Promise<void>((resolve) => {
        child.on('close', () => resolve());
        child.kill();
      }),
  };
}
