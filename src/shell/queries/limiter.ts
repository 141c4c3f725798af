/** Runs a task as soon as fewer than `limit` others run. Whoever has to wait is served in turn. */
export function createLimiter(limit: number) {
  const waiting: (() => void)[] = [];
  let running = 0;

  return async <Result>(task: () => Promise<Result>): Promise<Result> => {
    if (running < limit) running++;
    else await new Promise<void>((start) => waiting.push(start));
    try {
      return await task();
    } finally {
      // The slot goes straight to the next in line: a free one could be taken by a newcomer as well.
      const startNext = waiting.shift();
      if (startNext) startNext();
      else running--;
    }
  };
}

/** For reads that come in numbers, so that they leave the network to what the user is waiting for. */
export const limitFanOut = createLimiter(6);
