import { type ReactNode, useLayoutEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { fade, type Glide } from './use-glide';

interface GlidingRowProps {
  rowKey: string;
  glide: Glide;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A row that glides to its new place when the order changes. */
export function GlidingRow({ rowKey, glide: { join, hasBegun }, style, children }: GlidingRowProps) {
  const shift = useSharedValue(0);
  const [isNew] = useState(hasBegun);
  const opacity = useSharedValue(isNew ? 0 : 1);
  useLayoutEffect(() => {
    if (isNew) opacity.set(withTiming(1, fade));
  }, [isNew, opacity]);
  useLayoutEffect(() => join(rowKey, { shift, opacity }), [rowKey, join, shift, opacity]);
  const motion = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ translateY: shift.get() }] }));
  return <Animated.View style={[style, motion]}>{children}</Animated.View>;
}
