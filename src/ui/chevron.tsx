import { type ReactNode, useEffect, useState } from 'react';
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
  const [turn, setTurn] = useState({ from: ANGLES[direction], to: ANGLES[direction] });
  // During a turn it stands somewhere between the two, so a turn that is taken back goes back.
  const angle = nearestAngle((turn.from + turn.to) / 2, ANGLES[direction]);
  if (angle !== turn.to) setTurn({ from: turn.to, to: angle });

  useEffect(() => {
    if (turn.from === turn.to) return;
    const timer = setTimeout(() => setTurn({ from: turn.to, to: turn.to }), TURN_MS);
    return () => clearTimeout(timer);
  }, [turn]);

  const box = { width: size, height: size, alignItems: 'center', justifyContent: 'center' } as const;
  return (
    <TransitionView style={[box, { transform: [{ rotate: `${angle}deg` }] }, !isStill && turns]}>
      {children ?? <Icon name="chevronRight" size={size} color={color ?? colors.muted} />}
    </TransitionView>
  );
}
