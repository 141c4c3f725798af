import { View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';

import { useTheme } from './theme';

// The toolkit gets the whole animation at once, so the dot goes on breathing while JavaScript is busy, in a browser as
// well.
const breath = {
  animationName: {
    from: { opacity: 1, transform: [{ scale: 1 }] },
    to: { opacity: 0.35, transform: [{ scale: 0.9025 }] },
  },
  animationDuration: 700,
  animationTimingFunction: 'ease-in-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

interface LiveDotProps {
  size?: number;
  breathing?: boolean;
  color?: string;
}

/** Marks a chat whose agent is at work. */
export function LiveDot({ size = 8, breathing = true, color }: LiveDotProps) {
  const { colors } = useTheme();
  const still = useReducedMotion();
  const dot = { width: size, height: size, borderRadius: size / 2, backgroundColor: color ?? colors.accent };
  return breathing && !still ? <Animated.View style={[dot, breath]} /> : <View style={dot} />;
}
