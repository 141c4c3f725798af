import { CanceledError } from 'axios';

import { onAccountGone } from './session/account-data';

/** When the last change of each thing will have ended. */
let ends = new Map<string, Promise<unknown>>();
onAccountGone(() => {
  ends = new Map();
});

/**
 * Makes all changes of one thing one after the other. If two were under way at once, they might reach the server in the wrong
 * order, and the server would keep what the user has taken back. The next change is made even if the last one fails. Only when
 * the user signs out are the waiting changes dropped. A change must never wait for another change of the same thing.
 */
export async function inTurn<Answer>(thing: string, change: () => Promise<Answer>): Promise<Answer> {
  const queue = ends;
  const before = queue.get(thing);
  const turn = before
    ? before.then(() => {
        if (queue !== ends) throw new CanceledError();
        return change();
      })
    : change();
  const end = turn
    .catch(() => {})
    .then(() => {
      if (queue.get(thing) === end) queue.delete(thing);
    });
  queue.set(thing, end);
  return turn;
}
