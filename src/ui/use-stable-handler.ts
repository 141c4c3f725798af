import { useLayoutEffect, useRef, useState } from 'react';

/** One function for the component's life that calls the latest handler, so that rows need not draw for a new one. */
export function useStableHandler<Handler extends ((...args: any[]) => unknown) | undefined>(handler: Handler): Handler {
  const latest = useRef(handler);
  useLayoutEffect(() => {
    latest.current = handler;
  });
  const [stable] = useState(
    () =>
      (...args: unknown[]) =>
        latest.current!(...args),
  );
  return handler && (stable as Handler);
}
