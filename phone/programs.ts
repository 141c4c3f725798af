import { type ChildProcess, fork } from 'node:child_process';

/** Runs a phone in a process of its own, and sends it its task as the first message. */
export function startProgram(file: string, task: object, flags: string[] = []): ChildProcess {
  const child = fork(file, { execArgv: ['--import', 'tsx', '--no-warnings', ...flags] });
  child.send(task);
  return child;
}
