import { type ReactNode, useState } from 'react';
import { useReducedMotion } from 'react-native-reanimated';

import { transition, TransitionView } from '@/device/views/transition-view';

import { nearestAngle } from './gesture-geometry';
import { Icon } from './icons/icon';
import { springCurve } from './spring-curve';
import { springs } from './springs';
import { useTheme } from './theme';

const ANGLES = { right: 0, down: 90, left: 180, up: 270 };

const TURN_MS = 350;
const turns = transition('transform', TURN_MS, springCurve(springs.snappy, TURN_MS));

interface ChevronProps {
  direction: keyof typeof ANGLES;
  size?: number;
  color?: string;
  /** Turns in place of the chevron. */
  children?: ReactNode;
}

export function Chevron({ direction, size = 14, color, children }: ChevronProps) {
  const { colors } = useTheme();
  const isStill = useReducedMotion();
  const [last, setLast] = useState(ANGLES[direction]);
  const angle = nearestAngle(last, ANGLES[direction]);
  if (angle !== last) setLast(angle);

  const box = { width: size, height: size, alignItems: 'center', justifyContent: 'center' } as const;
  return (
    <TransitionView style={[box, { transform: [{ rotate: `${angle}deg` }] }, !isStill && turns]}>
      {children ?? <Icon name="chevronRight" size={size} color={color ?? colors.muted} />}
    </TransitionView>
  );
}
