import { type RefObject, useLayoutEffect, useRef } from 'react';

/** After so many frames without a move, the list has come to rest. */
const REST_FRAMES = 5;

/** The way that a list goes by itself, to a place that may move meanwhile. */
export function useOwnWay(viewRef: RefObject<Element | null>, settle: () => void) {
  const endWay = useRef<() => void>(undefined);
  useLayoutEffect(() => () => endWay.current?.(), []);

  const goTo = (findPlace: () => number, isAnimated = true) => {
    endWay.current?.();
    let behavior: ScrollBehavior =
      isAnimated && !matchMedia('(prefers-reduced-motion: reduce)').matches ? 'smooth' : 'instant';
    return new Promise<void>((resolve) => {
      const view = viewRef.current!;
      let [frame, rested, last] = [0, REST_FRAMES, view.scrollTop];
      const end = () => {
        cancelAnimationFrame(frame);
        endWay.current = undefined;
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
          // The place may have moved on when the list is there, and a growing answer would outrun it again and again.
          behavior = 'instant';
          settle();
        }
        frame = requestAnimationFrame(step);
      };
      endWay.current = end;
      step();
    });
  };

  return {
    goTo,
    isOnWay: () => endWay.current !== undefined,
    end: () => endWay.current?.(),
    /** The browser would go on to the end of the way, and ignore a user who wants to go back until then. */
    stop: () => {
      const view = viewRef.current!;
      if (endWay.current) view.scrollTo({ top: view.scrollTop, behavior: 'instant' });
      endWay.current?.();
    },
  };
}
