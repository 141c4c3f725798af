import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated';

import { boxLook, PlainView } from '@/device/views/plain';
import { looksOf } from '@/ui/looks-of';

const WIDTH = 12;
const DOT = 5;
const LINE = StyleSheet.hairlineWidth;

// The animation is described once, as keyframes: so it draws nothing again, and goes on while the event thread is busy.
const pulse = {
  animationName: {
    from: { opacity: 0.45, transform: [{ scale: 1 }] },
    to: { opacity: 0, transform: [{ scale: 2.8 }] },
  },
  animationDuration: 1100,
  animationTimingFunction: cubicBezier(1 / 3, 2 / 3, 2 / 3, 1),
  animationIterationCount: 'infinite',
} as const;

const useLooks = looksOf(({ borderStrong, tint }) => {
  const dot = {
    position: 'absolute',
    left: (WIDTH - DOT) / 2,
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
  } as const;
  const line = { position: 'absolute', left: (WIDTH - LINE) / 2, width: LINE, backgroundColor: borderStrong } as const;
  return {
    column: boxLook({ position: 'relative', width: WIDTH, pointerEvents: 'none' }),
    line: (ends: ViewStyle) => boxLook({ ...line, ...ends }),
    dot: (top: number, active: boolean) => ({ ...dot, top, backgroundColor: active ? tint : borderStrong }),
  };
});

interface TimelineMarkerProps {
  /** How high the header of the row is. The dot lies at its middle. */
  height: number;
  active: boolean;
  isFirst: boolean;
  isLast: boolean;
}

/** The dot of one row on the line that joins the rows of a group. */
export function TimelineMarker({ height, active, isFirst, isLast }: TimelineMarkerProps) {
  const looks = useLooks();
  const middle = height / 2;
  const dot = looks.dot(middle - DOT / 2, active);
  return (
    <PlainView aria-hidden {...looks.column}>
      <PlainView {...looks.line({ top: isFirst ? middle : 0, ...(isLast ? { height: middle } : { bottom: 0 }) })} />
      {active && <Ring style={dot} />}
      <PlainView {...boxLook(dot)} />
    </PlainView>
  );
}

const Ring = ({ style }: { style: ViewStyle }) => !useReducedMotion() && <Animated.View style={[style, pulse]} />;
