import { CanceledError } from 'axios';

import { onAccountGone } from './session/account-data';
import { sessionSignal } from './session/session-signal';

/** When the last change of each thing will have ended. */
const ends = new Map<string, Promise<unknown>>();
onAccountGone(() => ends.clear());

/**
 * Makes all changes of one thing one after the other. If two were under way at once, they might reach the server in the wrong
 * order, and the server would keep what the user has taken back. The next change is made even if the last one fails. Only when
 * the user signs out are the waiting changes dropped. A change must never wait for another change of the same thing.
 */
export async function inTurn<Answer>(thing: string, change: () => Promise<Answer>): Promise<Answer> {
  const session = sessionSignal();
  const before = ends.get(thing);
  const turn = before
    ? before.then(() => {
        if (session.aborted) throw new CanceledError();
        return change();
      })
    : change();
  const end = turn
    .catch(() => {})
    .then(() => {
      if (ends.get(thing) === end) ends.delete(thing);
    });
  ends.set(thing, end);
  return turn;
}
