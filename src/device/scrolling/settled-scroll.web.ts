import { useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

const PAUSE_MS = 120;

/** A browser does not tell when a scroll ends, so a pause counts as its end. */
export function useSettledScroll(onSettled: (event: NativeSyntheticEvent<NativeScrollEvent>) => void): ScrollViewProps {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      // The event reads the position only now. If another screen covers the view by now, it has none.
      if (event.nativeEvent.layoutMeasurement.width) onSettled(event);
    }, PAUSE_MS);
  };
  return { onScroll, scrollEventThrottle: 16 };
}
