import { useLayoutEffect, useRef, useState } from 'react';

/** One function for the component's life that calls the latest handler, so that rows need not draw for a new one. */
export function useStableHandler<Args extends unknown[], Result>(handler?: (...args: Args) => Result) {
  const latest = useRef(handler);
  useLayoutEffect(() => {
    latest.current = handler;
  });
  const [stable] = useState(
    () =>
      (...args: Args) =>
        latest.current!(...args),
  );
  return handler && stable;
}
