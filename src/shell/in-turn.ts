import { CanceledError } from 'axios';

import { onAccountGone } from './session/account-data';

/** When the last change of each thing will have ended. */
let ends = new Map<string, Promise<unknown>>();
onAccountGone(() => {
  ends = new Map();
});

/**
 * Makes the changes of one thing one after the other. Two that are under way together may reach the server in reverse, which
 * would keep what the user has taken back. Whatever becomes of a change, the next one follows; only those of a user who has
 * left are not made any more. None may wait for another one of the same thing.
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
