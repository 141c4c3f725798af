import { type ChildProcess, fork } from 'node:child_process';

const without = (name: string) => ['--import', `data:text/javascript,delete globalThis.${name}`];

/**
 * The engine of a phone has no WebAssembly. It goes when the layout engine has been loaded with it, but before `tsx` comes, which
 * would still be loading a parser with it later. So would Node's `fetch`, with which the layout engine would read itself.
 */
const WITHOUT_WEB_ASSEMBLY = [...without('fetch'), '--import', 'yoga-layout', ...without('WebAssembly')];

/**
 * Runs a phone in a process of its own, and sends it its task as the first message. An engine with other `flags` can't lay
 * anything out.
 */
export function startProgram(file: string, task: object, flags = WITHOUT_WEB_ASSEMBLY): ChildProcess {
  const child = fork(file, { execArgv: [...flags, '--import', 'tsx', '--no-warnings'] });
  child.send(task);
  return child;
}
