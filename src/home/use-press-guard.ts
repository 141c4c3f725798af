import { useEffect, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

import { onInterruption } from '@/device/interruptions';

import { createScrollPressGuard, type ScrollPressGuard } from './scroll-press-guard';

/** The guard of everything that scrolls together, and what the view around it has to report. */
export function usePressGuard(active: boolean) {
  const [guard] = useState(() => createScrollPressGuard());

  // A touch that began before a change of scene is not meant for what it lifts from.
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
 * What a view that scrolls has to report under a name of its own. `list` tells its contents apart where each has a view for
 * itself.
 */
export function useScrollReports(guard: ScrollPressGuard, source: string, list?: string) {
  // A view that goes while it rolls on tells no end of that.
  useEffect(() => () => guard.endScroll(source), [guard, source, list]);
  return {
    onScrollBeginDrag: () => guard.startScroll(source),
    onScrollEndDrag: () => guard.endScroll(source),
    onMomentumScrollBegin: () => guard.startScroll(source),
    onMomentumScrollEnd: () => guard.endScroll(source),
  };
}
