import { useIsFocused } from 'expo-router';
import { useLayoutEffect, useRef } from 'react';

/** A covered page is not drawn, and when it comes back a browser starts its animations anew. */
export function useSteadyReturn() {
  const isShown = useIsFocused();
  const page = useRef<HTMLElement>(null);
  const wasCovered = useRef(false);
  useLayoutEffect(() => {
    const comesBack = isShown && wasCovered.current;
    wasCovered.current = !isShown;
    if (!comesBack) return;
    for (const animation of page.current!.getAnimations({ subtree: true })) {
      if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
    }
  }, [isShown]);
  return { ref: page };
}
