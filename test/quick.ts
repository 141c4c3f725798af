const LIMIT_MS = 2000;
const TRIES = 3;

/**
 * Whether the work takes little time of the processor. It has several tries, as one alone can take many times longer on a busy
 * machine. If the work remembers its results, give it another task at each attempt: otherwise the second one takes no time at
 * all.
 */
export function isQuick(work: (attempt: number) => void): boolean {
  return Array.from({ length: TRIES }).some((_, attempt) => {
    const start = process.cpuUsage();
    work(attempt);
    return process.cpuUsage(start).user < LIMIT_MS * 1000;
  });
}
