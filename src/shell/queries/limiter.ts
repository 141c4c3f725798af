/** Gives a function that runs tasks, but never more than `limit` at once. The others wait, and begin in their order. */
export function createLimiter(limit: number) {
  const waiting: (() => void)[] = [];
  let running = 0;

  return async <Result>(task: () => Promise<Result>): Promise<Result> => {
    if (running < limit) running++;
    else await new Promise<void>((start) => waiting.push(start));
    try {
      return await task();
    } finally {
      // The next task in line gets the place directly. If the place were free for a moment, a new task could take it first.
      const startNext = waiting.shift();
      if (startNext) startNext();
      else running--;
    }
  };
}

/** For reads that come in large numbers. The limit leaves room on the network for what the user is waiting for. */
export const limitFanOut = createLimiter(6);
