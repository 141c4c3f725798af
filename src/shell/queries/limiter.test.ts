import { createLimiter } from './limiter';

test('never more tasks run than allowed, and tasks that wait begin in their order', async () => {
  const limit = createLimiter(2);
  const started: number[] = [];
  let running = 0;
  let most = 0;
  const run = (name: number) =>
    limit(async () => {
      started.push(name);
      most = Math.max(most, ++running);
      for (let moment = 0; moment < 5; moment++) await null;
      running--;
      if (name % 2) throw new Error(`Task ${name}`);
      return name;
    });

  // A new task is added at each step, also between the end of one task and the start of the next.
  const names = Array.from({ length: 30 }, (_, name) => name);
  const results = [];
  for (const name of names) {
    results.push(run(name).catch(({ message }) => message));
    await null;
  }
  expect(await Promise.all(results)).toEqual(names.map((name) => (name % 2 ? `Task ${name}` : name)));
  expect([most, started]).toEqual([2, names]);
});
