import { type ReactElement, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { LayoutAnimationConfig, useReducedMotion, withSpring, withTiming } from 'react-native-reanimated';

import { entersWith, viewTransition } from '@/device/view-transition';
import { ExitView } from '@/device/views/exit-view';

import { type MotionDirection, switchIn, switchOut } from './motion';
import { springs } from './springs';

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
  const still = useReducedMotion();
  // The first child is there from the start, so it appears without an animation.
  const [firstId, setFirstId] = useState<string | undefined>(id);
  if (firstId !== undefined && firstId !== id) setFirstId(undefined);
  const { entering, enterStyle } = entersWith(sheet ? rise : switchIn(direction));
  return (
    <LayoutAnimationConfig skipEntering>
      <ExitView
        key={id}
        entering={entering}
        exiting={sheet ? sink : switchOut(direction)}
        style={[style, firstId === undefined && !still && enterStyle]}
      >
        {children}
      </ExitView>
    </LayoutAnimationConfig>
  );
}
