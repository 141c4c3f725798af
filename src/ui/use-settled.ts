import { useEffect, useState } from 'react';

/** False until what is on screen has been drawn and the user has had a moment with it. */
export function useSettled(): boolean {
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(true), 300);
    return () => clearTimeout(timer);
  }, []);
  return settled;
}
