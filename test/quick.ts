const LIMIT_MS = 2000;
const TRIES = 3;

/**
 * Whether the work is no trouble for a processor. On a machine that does much else, a single try can take many times longer.
 * What remembers its results needs another task at each try, or the second one would take no time at all.
 */
export function isQuick(work: (attempt: number) => void): boolean {
  return Array.from({ length: TRIES }).some((_, attempt) => {
    const start = process.cpuUsage();
    work(attempt);
    return process.cpuUsage(start).user < LIMIT_MS * 1000;
  });
}
