import { type ChildProcess, fork } from 'node:child_process';

/** Starts a program that runs a phone in a process of its own. Its task is the first message that it gets. */
export function startProgram(file: string, task: object, flags: string[] = []): ChildProcess {
  const child = fork(file, { execArgv: ['--import', 'tsx', '--no-warnings', ...flags] });
  child.send(task);
  return child;
}
