import { type RefObject, useLayoutEffect, useRef } from 'react';
import { Dimensions } from 'react-native';

import type { LongListRef } from '@/device/views/long-list';
import { useStableHandler } from '@/ui/use-stable-handler';

import { findPlace, heightOf, type ReadingPlace } from './reading-place';
import { keyOfSlot } from './use-turn-slots';

/** Up to here the end is in view. */
const EDGE = 8;
/** The list has come to rest. */
const REST_MS = 150;
/** Long enough for all that is in view to have taken its new width. */
const TURN_MS = 600;

/**
 * Keeps what is read at the top of the view, or the end in view, when the device is turned or unfolded. Reading begins at
 * `top`, below the top of the list. While the list follows the end, that may just have moved on.
 */
export function useReadingPlace(list: RefObject<LongListRef | null>, top: number, followsEnd: boolean) {
  /** Nothing while the list moves. */
  const place = useRef<(ReadingPlace & { key: string }) | 'end'>(undefined);
  /** Nobody has moved on since the last turn: the next one keeps the same place, and none wears off. */
  const hasTurned = useRef(false);
  const offset = useRef(0);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const frame = useRef<number>(undefined);

  const findTurn = (index = -1) => list.current!.getState().elementAtIndex(index) as Element | null | undefined;

  const note = useStableHandler(() => {
    const first = list.current?.anchorVisibleContent({ hold: false });
    if (!first) return;
    const { data, indexByKey, sizeAtIndex } = list.current!.getState();
    let index = indexByKey(first.key)!;
    let height = first.offset + top;
    while (height >= sizeAtIndex(index) && index < data.length - 1) height -= sizeAtIndex(index++);
    const turn = findTurn(index);
    if (turn) place.current = { key: keyOfSlot(data[index]), ...findPlace(turn, height) };
  });

  const letGo = () => {
    cancelAnimationFrame(frame.current!);
    frame.current = undefined;
  };

  const keep = useStableHandler(() => {
    if (!list.current) return;
    const isAtEnd = followsEnd || list.current.getState().distanceFromEnd <= EDGE;
    if (!hasTurned.current && isAtEnd) place.current = 'end';
    const kept = place.current;
    if (!kept) return;
    hasTurned.current = true;
    // It would note another place, in the new layout.
    clearTimeout(rest.current);
    let end = performance.now() + TURN_MS;
    let height: number | undefined;
    const step = () => {
      const { distanceFromEnd, indexByKey } = list.current!.getState();
      if (kept === 'end') {
        if (distanceFromEnd > 1) void list.current!.scrollToEnd({ animated: false });
      } else {
        const turn = findTurn(indexByKey(kept.key));
        // One that is out of reach has to be drawn first.
        const newHeight = turn ? heightOf(turn, kept) : (height ?? 0);
        if (newHeight !== undefined && newHeight !== height) {
          const target = { key: kept.key, viewPosition: 0, viewOffset: top - newHeight };
          void list.current!.scrollToKey({ ...target, animated: false });
          height = newHeight;
          end = performance.now() + TURN_MS;
        }
      }
      offset.current = list.current!.getState().scroll;
      frame.current = performance.now() < end ? requestAnimationFrame(step) : undefined;
    };
    letGo();
    step();
  });

  // It ends together with the list: any later, and a frame in between finds none.
  useLayoutEffect(() => {
    let window = Dimensions.get('window');
    // This comes before the list is laid out: in a browser nobody sees it elsewhere.
    const turns = Dimensions.addEventListener('change', (now) => {
      if (now.window.width !== window.width) keep();
      window = now.window;
    });
    return () => {
      turns.remove();
      clearTimeout(rest.current);
      cancelAnimationFrame(frame.current!);
    };
  }, [keep]);

  return {
    /** The list has a new width. */
    keep,
    /** The list is being put back to the kept place. */
    isKeeping: () => frame.current !== undefined,
    noticeOffset: (newOffset: number) => {
      if (frame.current !== undefined || Math.abs(newOffset - offset.current) < 1) return;
      offset.current = newOffset;
      place.current = undefined;
      hasTurned.current = false;
      clearTimeout(rest.current);
      rest.current = setTimeout(note, REST_MS);
    },
    /** The list goes elsewhere. */
    letGo,
  };
}
