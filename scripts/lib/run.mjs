import { spawn } from 'node:child_process';

/** What a person can act on: printed as it is, without a stack. */
export class Complaint extends Error {}

/** Runs a program to its end and gives its output; `onLine` also hears every line at once. */
export function run(command, args, { env, cwd, onLine } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, {
      cwd,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    const take = (chunk) => {
      output += chunk;
      onLine?.(String(chunk));
    };
    child.stdout.on('data', take);
    child.stderr.on('data', take);
    child.on('error', reject);
    child.on('close', (code) =>
      code === 0 ? resolve(output) : reject(Object.assign(new Error(`${command} ended with ${code}`), { output })),
    );
  });
}

/** Runs a script's work and ends the process with one clear sentence when it fails. */
export async function main(work) {
  try {
    await work();
  } catch (error) {
    console.error(error instanceof Complaint ? `\n${error.message}` : error);
    process.exit(1);
  }
}
