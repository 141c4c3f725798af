import { useEffect, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { onInterruption } from '@/device/interruptions';

import { createScrollPressGuard, type ScrollPressGuard } from './scroll-press-guard';

/** One guard for several lists that scroll together, and the touches that the view around them has to report to it. */
export function usePressGuard(active: boolean) {
  const [guard] = useState(() => createScrollPressGuard());

  // When the page changes under a finger, the touch is not meant for what is there as the finger lifts.
  useEffect(() => {
    guard.reset();
    return guard.reset;
  }, [guard, active]);
  useEffect(() => onInterruption(guard.reset), [guard]);

  const [touchReports] = useState(() => ({
    onTouchStart: ({ nativeEvent }: GestureResponderEvent) =>
      nativeEvent.touches.length > 1 ? guard.cancelTouch() : guard.startTouch(nativeEvent),
    onTouchMove: ({ nativeEvent }: GestureResponderEvent) => guard.moveTouch(nativeEvent),
    onTouchCancel: guard.cancelTouch,
  }));
  return { guard, touchReports };
}

/**
 * The scrolls that a list has to report to the guard, under a name of its own (`source`). `list` changes when another
 * list takes the place of this one under the same name.
 */
export function useScrollReports(guard: ScrollPressGuard, source: string, list?: string) {
  // A list that is removed while it still scrolls never reports the end of the scroll.
  useEffect(() => () => guard.endScroll(source), [guard, source, list]);
  return {
    onScrollBeginDrag: () => guard.startScroll(source),
    onScrollEndDrag: () => guard.endScroll(source),
    onMomentumScrollBegin: () => guard.startScroll(source),
    onMomentumScrollEnd: () => guard.endScroll(source),
  };
}
