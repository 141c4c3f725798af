import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated';

import { useTheme } from '@/ui/theme';

import { useToolRowHeight } from './tool-row-header';

const DOT = 5;

// Described as a whole, so that it redraws nothing and goes on while the event thread is busy.
const pulse = {
  animationName: {
    from: { opacity: 0.45, transform: [{ scale: 1 }] },
    to: { opacity: 0, transform: [{ scale: 2.8 }] },
  },
  animationDuration: 1100,
  animationTimingFunction: cubicBezier(1 / 3, 2 / 3, 2 / 3, 1),
  animationIterationCount: 'infinite',
} as const;

interface TimelineMarkerProps {
  active: boolean;
  isFirst: boolean;
  isLast: boolean;
}

/** The dot of one row on the line that joins the rows of a group. */
export function TimelineMarker({ active, isFirst, isLast }: TimelineMarkerProps) {
  const { colors } = useTheme();
  const still = useReducedMotion();
  const above = (useToolRowHeight() - DOT) / 2;
  const line = { backgroundColor: colors.borderStrong };
  const fill = { backgroundColor: active ? colors.tint : colors.borderStrong };
  return (
    <View aria-hidden style={styles.column}>
      <View style={[styles.line, { height: above }, !isFirst && line]} />
      <View>
        {active && !still && <Animated.View style={[styles.dot, styles.ring, fill, pulse]} />}
        <View style={[styles.dot, fill]} />
      </View>
      <View style={[styles.line, styles.below, !isLast && line]} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: 12, alignItems: 'center', pointerEvents: 'none' },
  line: { width: StyleSheet.hairlineWidth },
  below: { flex: 1 },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
  ring: { position: 'absolute' },
});
