import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

const BOX = 24;

// The toolkit gets the whole animation at once, so the indicator keeps turning while JavaScript is busy, in a browser
// as well.
const spin = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 1000,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const;

interface LoadingIndicatorProps {
  color?: string;
  size?: number;
  /** The width of the line on the screen, whatever the size of the indicator. */
  strokeWidth?: number;
  style?: StyleProp<ViewStyle>;
}

export function LoadingIndicator({ color, size = 10, strokeWidth, style }: LoadingIndicatorProps) {
  const still = useReducedMotion();
  const frame = { width: size, height: size, flexShrink: 0, pointerEvents: 'none' } as const;
  return (
    <Animated.View aria-hidden style={[frame, style, !still && spin]}>
      <Svg width={size} height={size} viewBox={`0 0 ${BOX} ${BOX}`}>
        <Path
          d="M12 2A10 10 0 1 0 22 12"
          fill="none"
          stroke={color}
          strokeLinecap="round"
          strokeWidth={strokeWidth === undefined ? 4 : (strokeWidth * BOX) / size}
        />
      </Svg>
    </Animated.View>
  );
}
