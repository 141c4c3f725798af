import { type RefObject, useRef } from 'react';

/** So long after its last move, a list rests. */
const REST_MS = 150;

/** So long after it began, a glide goes on when the list is scrolled. */
const BEGIN_MS = 60;

/** In heights of the view: from here, a reader who rests may soon reach the first row. */
const SOON = 4;

/**
 * Tells when rows above the reader may take their room. The list is scrolled for that, which can break off what the browser
 * glides for a wheel or a key, or lead it too far, and leads a held scroll bar elsewhere. So they wait until the list rests, or
 * the reader is about to reach the first row.
 */
export function useCalm(viewRef: RefObject<Element | null>) {
  const move = useRef({ from: 0, to: 0 });
  return {
    noteMove: () => {
      const now = performance.now();
      const { from, to } = move.current;
      move.current = { from: now - to > REST_MS ? now : from, to: now };
    },
    /** While there are more to come, a reader who is far from them is left alone. */
    mayUnfold: (isAll: boolean) => {
      const { scrollTop, clientHeight, firstElementChild: content } = viewRef.current!;
      const now = performance.now();
      // The scroll bar is held. Whoever holds a text may be marking it upwards, and needs more rows there.
      if (viewRef.current!.matches(':active') && !content!.matches(':active')) return false;
      if (now - move.current.to > REST_MS) return isAll || scrollTop < SOON * clientHeight;
      return scrollTop <= 0 || (scrollTop < clientHeight && now - move.current.from > BEGIN_MS);
    },
  };
}
