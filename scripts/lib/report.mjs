import { Complaint } from './run.mjs';

/** Runs checks and prints the outcome of each, with a figure if the check tells one. A failed check does not end the run. */
export function createReport() {
  const results = [];
  return {
    async check(name, work) {
      const start = Date.now();
      let failure;
      try {
        await work((figure) => (name += `: ${figure}`));
      } catch (error) {
        failure = error.message;
      }
      const seconds = ((Date.now() - start) / 1000).toFixed(1).padStart(6);
      console.log(`${failure ? '✗' : '✓'} ${seconds} s  ${name}`);
      if (failure) console.log(failure);
      results.push(!failure);
    },
    finish() {
      const failed = results.filter((passed) => !passed).length;
      console.log(`\n${results.length - failed} passed, ${failed} failed`);
      if (failed) throw new Complaint('Some checks failed; what they said is above.');
    },
  };
}

/** Tells what long work is about, and on a terminal also for how long it has gone on and how far it is. */
export async function withProgress(name, work) {
  if (!process.stdout.isTTY) {
    console.log(`${name}…`);
    return work();
  }
  const start = Date.now();
  let state = '';
  const draw = () => process.stdout.write(`\r${name}… ${Math.round((Date.now() - start) / 1000)} s${state}`);
  const timer = setInterval(draw, 1000);
  draw();
  try {
    return await work((text) => (state = `, ${text}`));
  } finally {
    clearInterval(timer);
    process.stdout.write('\n');
  }
}
