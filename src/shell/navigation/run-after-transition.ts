const TRANSITION_MS = 400;

/** Lets the screen come in first. Gives back what takes the task off again. */
export function runAfterTransition(task: () => void) {
  const timer = setTimeout(task, TRANSITION_MS);
  return () => clearTimeout(timer);
}
