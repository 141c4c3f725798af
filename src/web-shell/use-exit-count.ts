import { useRef } from 'react';

/** Once would be too few: the system doesn't tell of each press with a screen reader, and a page may try two addresses in turn. */
const MOST_EXITS = 5;

/**
 * Counts how often a page leads out of the app before its user presses something in it. A page keeps each window that a press has
 * opened, and could lead that elsewhere without end: the user would never get past the browser.
 */
export function useExitCount() {
  const exits = useRef(0);
  return {
    admitExit: (most = MOST_EXITS) => ++exits.current <= most,
    forgetExits: () => void (exits.current = 0),
  };
}
