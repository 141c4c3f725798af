import { useCallback } from 'react';
import type { View } from 'react-native';

/** `isHeld` keeps its identity. */
export const useScrollHold = (isHeld: () => boolean) =>
  useCallback(
    (view: View | null) => {
      const element = view as unknown as HTMLElement | null;
      // Told of a view that goes away, too.
      if (!element) return undefined;
      const hold = (event: TouchEvent) => {
        if (isHeld()) event.preventDefault();
      };
      // A browser asks only those who listened when the touch began.
      element.addEventListener('touchmove', hold, { passive: false });
      return () => element.removeEventListener('touchmove', hold);
    },
    [isHeld],
  );
