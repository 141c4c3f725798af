import { type ReactNode, useLayoutEffect } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

import type { JoinGlide } from './use-glide';

interface GlidingRowProps {
  rowKey: string;
  join: JoinGlide;
  style: ViewStyle;
  children: ReactNode;
}

/** A row that glides to its new place when the order changes. */
export function GlidingRow({ rowKey, join, style, children }: GlidingRowProps) {
  const shift = useSharedValue(0);
  const opacity = useSharedValue(1);
  useLayoutEffect(() => join(rowKey, { shift, opacity }), [rowKey, join, shift, opacity]);
  const glide = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ translateY: shift.get() }] }));
  return <Animated.View style={[style, glide]}>{children}</Animated.View>;
}
