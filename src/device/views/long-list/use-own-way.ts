import { type RefObject, useLayoutEffect, useRef } from 'react';

/** After so many frames without a move, the list has come to rest. */
const REST_FRAMES = 5;

/** The way that a list goes by itself, to a place that may move meanwhile. */
export function useOwnWay(viewRef: RefObject<Element | null>, settle: () => void) {
  const endWay = useRef<() => void>(undefined);
  /** The list stands still, and yet not where it was going: that place has moved on. */
  const rests = useRef(false);
  useLayoutEffect(() => () => endWay.current?.(), []);

  const goTo = (findPlace: () => number, isAnimated = true) => {
    endWay.current?.();
    const behavior = isAnimated && !matchMedia('(prefers-reduced-motion: reduce)').matches ? 'smooth' : 'instant';
    return new Promise<void>((resolve) => {
      const view = viewRef.current!;
      let [frame, rested, last] = [0, REST_FRAMES, view.scrollTop];
      const end = () => {
        cancelAnimationFrame(frame);
        endWay.current = undefined;
        rests.current = false;
        resolve();
      };
      const step = () => {
        const { scrollTop, scrollHeight, clientHeight } = view;
        const top = Math.max(0, Math.min(findPlace(), scrollHeight - clientHeight));
        if (Math.abs(top - scrollTop) <= 1) return end();
        rested = scrollTop === last ? rested + 1 : 0;
        last = scrollTop;
        if (rested > REST_FRAMES) {
          rested = 0;
          view.scrollTo({ top, behavior });
          settle();
        }
        rests.current = rested > REST_FRAMES / 2;
        frame = requestAnimationFrame(step);
      };
      endWay.current = end;
      step();
    });
  };

  return {
    goTo,
    isOnWay: () => endWay.current !== undefined,
    /** At rest, the list may follow its end by itself: a growing answer takes that away from each smooth way. */
    isMoving: () => endWay.current !== undefined && !rests.current,
    end: () => endWay.current?.(),
    /** The browser would go on to the end of the way, and ignore a user who wants to go back until then. */
    stop: () => {
      const view = viewRef.current!;
      if (endWay.current) view.scrollTo({ top: view.scrollTop, behavior: 'instant' });
      endWay.current?.();
    },
  };
}
