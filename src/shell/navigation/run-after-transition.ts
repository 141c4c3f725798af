import { isSignedIn, signedInId } from '../session/signed-in-id';

const TRANSITION_MS = 400;

/** Lets the screen come in first. Gives back what takes the task off again. */
export function runAfterTransition(task: () => void) {
  const timer = setTimeout(task, TRANSITION_MS);
  return () => clearTimeout(timer);
}

/** Notes what the user has seen. They may have left the screen by then, but not the account. */
export function noteAfterTransition(note: () => void) {
  const userId = signedInId();
  runAfterTransition(() => isSignedIn(userId) && note());
}
