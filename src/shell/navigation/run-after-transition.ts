import { sessionSignal } from '../session/session-signal';

const TRANSITION_MS = 400;

/** Runs a task once the new screen has come in. Gives a function that cancels the task. */
export function runAfterTransition(task: () => void) {
  const timer = setTimeout(task, TRANSITION_MS);
  return () => clearTimeout(timer);
}

/** Notes what the user has seen. This counts even if they have left the screen by then, but not if they have signed out. */
export function noteAfterTransition(note: () => void) {
  const session = sessionSignal();
  runAfterTransition(() => session.aborted || note());
}
