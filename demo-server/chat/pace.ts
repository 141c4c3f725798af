import { Hono } from 'hono';
import { setTimeout as wait } from 'node:timers/promises';

/** How long the agent takes for one event of its stream, in milliseconds. */
let eventMs = 15;

export const setPace = (milliseconds: number) => {
  eventMs = milliseconds;
};

/** A reply alone keeps no process running: a test ends when it is done. */
export const takeTime = (signal: AbortSignal) => wait(eventMs, undefined, { signal, ref: false });

/** The same for tests that run in the browser: the body is the number. */
export const paceSwitch = new Hono().put('/demo/pace', async (context) => {
  setPace(await context.req.json<number>());
  return context.body(null, 204);
});
