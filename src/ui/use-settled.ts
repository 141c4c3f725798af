import { useEffect, useState } from 'react';

const STEPS = 10;
const STEP_MS = 30;

/**
 * False until what is on screen has been drawn and the user has had a moment with it. That moment has several short steps: a
 * client that is still busy with the screen takes longer for them, and what can wait does not come in its way.
 */
export function useSettled(): boolean {
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    let steps = 0;
    const timer = setInterval(() => {
      steps += 1;
      if (steps < STEPS) return;
      clearInterval(timer);
      setSettled(true);
    }, STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return settled;
}
