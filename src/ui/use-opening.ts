import { useEffect, useRef } from 'react';

/** Tells a slow step that began in a sheet whether the sheet was closed meanwhile, and perhaps opened for something else. */
export function useOpening(visible: boolean) {
  const count = useRef(0);
  useEffect(() => () => void (count.current += 1), [visible]);
  return () => {
    const opening = count.current;
    return () => opening === count.current;
  };
}
