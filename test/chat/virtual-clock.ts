interface Timer {
  at: number;
  every?: number;
  run: () => void;
}

const real = { setTimeout, clearTimeout, setInterval, clearInterval, now: Date.now, setImmediate };

/** Runs everything that is ready to run: promises, streams and React's own work. */
async function settle() {
  for (let round = 0; round < 6; round += 1) await new Promise((resolve) => real.setImmediate(resolve));
}

/** Replaces the clock and the timers of this process, so that time passes only when a test says so. */
export function startVirtualClock() {
  let now = real.now();
  /** The difference between this clock and the one that the device shows. Timers do not depend on it. */
  let offset = 0;
  let lastId = 0;
  const timers = new Map<number, Timer>();

  const add = (run: (...given: unknown[]) => void, delay = 0, given: unknown[], every?: number) => {
    lastId += 1;
    timers.set(lastId, { at: now + Math.max(0, delay), every, run: () => run(...given) });
    return lastId;
  };
  const remove = (id?: unknown) => void timers.delete(id as number);

  Object.assign(globalThis, {
    setTimeout: (run: () => void, delay?: number, ...given: unknown[]) => add(run, delay, given),
    setInterval: (run: () => void, delay = 0, ...given: unknown[]) => add(run, delay, given, Math.max(1, delay)),
    clearTimeout: remove,
    clearInterval: remove,
  });
  Date.now = () => now + offset;

  function takeNext(until: number) {
    const [next] = [...timers].filter(([, { at }]) => at <= until).sort(([, a], [, b]) => a.at - b.at);
    if (!next) return undefined;
    const [id, timer] = next;
    now = Math.max(now, timer.at);
    if (timer.every) timer.at = now + timer.every;
    else timers.delete(id);
    return timer;
  }

  return {
    async pass(milliseconds: number) {
      const until = now + milliseconds;
      await settle();
      for (let timer = takeNext(until); timer; timer = takeNext(until)) {
        timer.run();
        await settle();
      }
      now = until;
    },
    jump(milliseconds: number) {
      offset += milliseconds;
    },
    stop() {
      const { now: realNow, setImmediate: _, ...originals } = real;
      Object.assign(globalThis, originals);
      Date.now = realNow;
    },
  };
}
