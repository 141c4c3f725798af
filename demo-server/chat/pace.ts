import { Hono } from 'hono';

import { atStart } from '../at-start';
import { wait } from '../wait';

/** How long the agent takes for one event of its stream, in milliseconds. */
let eventMs: number;

export const setPace = (milliseconds: number) => {
  eventMs = milliseconds;
};
atStart(() => setPace(15));

export const takeTime = (events = 1) => wait(events * eventMs);

/** Lets browser tests set the pace: the body of the request is the number of milliseconds. */
export const paceSwitch = new Hono().put('/demo/pace', async (context) => {
  setPace(await context.req.json<number>());
  return context.body(null, 204);
});
