import { type ReactNode, useEffect, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { FADE_IN_MS, FADE_OUT_MS } from '../springs';
import { slotLingers, slotMounted } from './chrome-store';

interface PresenceProps {
  shown: boolean;
  /** Whether the shown content takes touches; the empty area around it never does. */
  touchable?: boolean;
  /** Appears at once, as translucent surfaces must. */
  glass?: boolean;
  fadeOut?: boolean;
  style?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** Keeps its place in the tree while hidden, but mounts its content only while that can be seen. */
export function Presence({
  shown,
  touchable = false,
  glass = false,
  fadeOut = true,
  style,
  onLayout,
  children,
}: PresenceProps) {
  const opacity = useSharedValue(shown ? 1 : 0);
  const [last, setLast] = useState({ shown, lingering: false });
  if (last.shown !== shown) setLast({ shown, lingering: slotLingers(shown, fadeOut) });

  useEffect(() => {
    if (shown) {
      opacity.set(glass ? 1 : withTiming(1, { duration: FADE_IN_MS }));
      return;
    }
    if (!fadeOut) {
      opacity.set(0);
      return;
    }
    opacity.set(withTiming(0, { duration: FADE_OUT_MS }));
    const timer = setTimeout(() => setLast({ shown, lingering: false }), FADE_OUT_MS);
    return () => clearTimeout(timer);
  }, [shown, glass, fadeOut, opacity]);

  const fade = useAnimatedStyle(() => ({ opacity: glass && shown ? 1 : opacity.get() }));
  return (
    <Animated.View
      aria-hidden={!shown}
      pointerEvents={shown && touchable ? 'box-none' : 'none'}
      onLayout={onLayout}
      style={[style, fade]}
    >
      {slotMounted(shown, last.lingering) && children}
    </Animated.View>
  );
}
