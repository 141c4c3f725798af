import { type ReactNode, useEffect, useRef } from 'react';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';

import { nearestAngle } from './gesture-geometry';
import { Icon } from './icons/icon';
import { springs } from './springs';
import { useTheme } from './theme';

const ANGLES = { right: 0, down: 90, left: 180, up: 270 };

interface ChevronProps {
  direction: keyof typeof ANGLES;
  size?: number;
  color?: string;
  /** Turns in place of the chevron. */
  children?: ReactNode;
}

export function Chevron({ direction, size = 14, color, children }: ChevronProps) {
  const { colors } = useTheme();
  const target = ANGLES[direction];
  const angle = useSharedValue(target);
  const last = useRef(target);

  // The way to turn depends on where a running turn stands, which only the display thread knows.
  useEffect(() => {
    if (last.current === target) return;
    last.current = target;
    scheduleOnUI(() => {
      'worklet';
      angle.set(withSpring(nearestAngle(angle.get(), target), springs.snappy));
    });
  }, [angle, target]);

  const turn = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  return (
    <Animated.View style={[{ width: size, height: size, alignItems: 'center', justifyContent: 'center' }, turn]}>
      {children ?? <Icon name="chevronRight" size={size} color={color ?? colors.muted} />}
    </Animated.View>
  );
}
