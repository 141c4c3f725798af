import { useCallback } from 'react';
import type { View } from 'react-native';

/** Stops the view from scrolling under a finger while `isHeld` gives true. Pass the same function each time. */
export const useScrollHold = (isHeld: () => boolean) =>
  useCallback(
    (view: View | null) => {
      const element = view as unknown as HTMLElement | null;
      // React also calls the ref when the view is removed.
      if (!element) return undefined;
      const hold = (event: TouchEvent) => {
        if (isHeld()) event.preventDefault();
      };
      // Listens from the beginning, because a browser asks only listeners that were there when the touch began.
      element.addEventListener('touchmove', hold, { passive: false });
      return () => element.removeEventListener('touchmove', hold);
    },
    [isHeld],
  );
