import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { LayoutAnimationConfig, withSpring, withTiming } from 'react-native-reanimated';

import { viewTransition } from '@/device/view-transition';

import { type MotionDirection, springs, switchIn, switchOut } from './motion';

interface CardSwitchProps {
  /** Names the child; a new name swaps the old child for the new one. */
  id: string;
  direction?: MotionDirection;
  /** Brings the child up from below its place, and takes it away again, as a sheet. */
  sheet?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactElement | null;
}

// Percentages count by the child's own height.
const rise = viewTransition(() => {
  'worklet';
  return {
    initialValues: { transform: [{ translateY: '100%' }] },
    animations: { transform: [{ translateY: withSpring('0%', springs.sheet) }] },
  };
});

const sink = viewTransition(() => {
  'worklet';
  return {
    initialValues: { transform: [{ translateY: '0%' }] },
    animations: { transform: [{ translateY: withTiming('100%', { duration: 180 }) }] },
  };
});

export function CardSwitch({ id, direction, sheet = false, style, children }: CardSwitchProps) {
  return (
    <LayoutAnimationConfig skipEntering>
      <Animated.View
        key={id}
        entering={sheet ? rise : switchIn(direction)}
        exiting={sheet ? sink : switchOut(direction)}
        style={style}
      >
        {children}
      </Animated.View>
    </LayoutAnimationConfig>
  );
}
