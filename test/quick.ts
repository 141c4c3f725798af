const LIMIT_MS = 2000;
const TRIES = 3;

/** Whether the work is no trouble for a processor. On a machine that does much else, a single try can take many times longer. */
export function isQuick(work: () => void): boolean {
  return Array.from({ length: TRIES }).some(() => {
    const start = process.cpuUsage();
    work();
    return process.cpuUsage(start).user < LIMIT_MS * 1000;
  });
}
