import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated';

const DELAYS_MS = [0, 120, 240];

const LOW = { opacity: 0.35, transform: [{ translateY: 0 }] };
const HIGH = { opacity: 1, transform: [{ translateY: -4 }] };

// A dot moves like a ball: fast near the ground, and slowly at the top.
const hop = {
  animationName: {
    '0%': { ...LOW, animationTimingFunction: cubicBezier(1 / 3, 2 / 3, 2 / 3, 1) },
    '35%': { ...HIGH, animationTimingFunction: cubicBezier(1 / 3, 0, 2 / 3, 1 / 3) },
    '75%': LOW,
    '100%': LOW,
  },
  animationDuration: 1000,
  animationIterationCount: 'infinite',
} as const;

/** Three dots that hop one after the other. */
export function TranscribingDots({ color }: { color: string }) {
  const still = useReducedMotion();
  return (
    <View aria-hidden style={styles.row}>
      {DELAYS_MS.map((animationDelay) => (
        <Animated.View
          key={animationDelay}
          style={[styles.dot, LOW, { backgroundColor: color }, !still && { ...hop, animationDelay }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
});
