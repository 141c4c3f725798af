import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated';
import Svg, { Ellipse, Path } from 'react-native-svg';

import { useTheme } from '@/ui/theme';

const BOX = 72;
const share = (length: number): `${number}%` => `${(length / BOX) * 100}%`;
// In a text React Native reads no decimals.
const point = (x: number, y: number) => ({ transformOrigin: [share(x), share(y), 0] });

type Motion = CSSAnimationProperties<ViewStyle>;

const endless = { animationIterationCount: 'infinite' } as const;
const swing = {
  ...endless,
  animationDuration: 1500,
  animationDirection: 'alternate',
  animationTimingFunction: 'ease-in-out',
} as const;

const sway: Motion = {
  ...swing,
  animationName: {
    from: { transform: [{ translateY: '0%' }, { rotate: '-2deg' }] },
    to: { transform: [{ translateY: share(-4) }, { rotate: '2deg' }] },
  },
};

const shrink: Motion = {
  ...swing,
  animationName: {
    from: { opacity: 0.15, transform: [{ scaleX: 1 }] },
    to: { opacity: 0.08, transform: [{ scaleX: 0.8 }] },
  },
};

const open = { transform: [{ scaleY: 1 }] };
const blink: Motion = {
  ...endless,
  animationDuration: 4000,
  animationName: { '0%': open, '45%': open, '47.5%': { transform: [{ scaleY: 0.1 }] }, '50%': open, '100%': open },
};

const rise = (delay: number): Motion => ({
  ...endless,
  animationDuration: 2500,
  animationDelay: delay,
  // Until its time has come a wisp is as it begins: invisible.
  animationFillMode: 'backwards',
  animationTimingFunction: ['ease-in-out', 'linear'],
  animationName: [
    { from: { transform: [{ translateY: share(3) }] }, to: { transform: [{ translateY: share(-6) }] } },
    { '0%': { opacity: 0 }, '30%': { opacity: 1 }, '70%': { opacity: 0.3 }, '100%': { opacity: 0 } },
  ],
});
const steamLeft = rise(0);
const steamRight = rise(800);

interface NuvikAvatarProps {
  size?: number;
  color?: string;
  /** Brings it to life. */
  loading?: boolean;
}

/** The assistant's mascot: a mug that floats, rocks, blinks and steams while the agent works. */
export function NuvikAvatar({ size = 22, color, loading = false }: NuvikAvatarProps) {
  const { colors } = useTheme();
  const alive = !useReducedMotion() && loading;
  const fill = color ?? colors.text;

  // Each moving part is a view of its own: the display thread moves it without drawing it again.
  const part = (drawing: ReactNode, motion: Motion, rest?: object) => (
    <Animated.View style={[StyleSheet.absoluteFill, rest, alive && motion]}>
      <Svg width={size} height={size} viewBox={`0 0 ${BOX} ${BOX}`}>
        {drawing}
      </Svg>
    </Animated.View>
  );
  const wisp = (path: string) => <Path d={path} fill="none" stroke={fill} strokeWidth={3} strokeLinecap="round" />;

  return (
    <View aria-hidden style={{ width: size, height: size }}>
      {part(<Ellipse cx={34.875} cy={63} rx={18} ry={2.25} fill={fill} />, shrink, {
        opacity: 0.15,
        ...point(34.875, 63),
      })}
      <Animated.View style={[StyleSheet.absoluteFill, point(34, 58), alive && sway]}>
        <Svg width={size} height={size} viewBox={`0 0 ${BOX} ${BOX}`}>
          <Path
            d="M17.65 25.85H49.85a3 3 0 0 1 3 3V43.15a12 12 0 0 1-12 12H26.65a12 12 0 0 1-12-12V28.85a3 3 0 0 1 3-3ZM52.85 32.75h2.3a7.2 7.2 0 0 1 0 14.4h-2.3"
            fill="none"
            stroke={fill}
            strokeWidth={4.5}
          />
        </Svg>
        {part(
          <>
            <Ellipse cx={27} cy={38.25} rx={3.375} ry={3.375} fill={fill} />
            <Ellipse cx={40.5} cy={38.25} rx={3.375} ry={3.375} fill={fill} />
          </>,
          blink,
          point(33.75, 38.25),
        )}
        {part(wisp('M28.6 10.9c-2.8 3 2.6 5.4-.6 8.5'), steamLeft)}
        {part(wisp('M40.2 6.4c-3.4 4 3 6.8-.6 11'), steamRight)}
      </Animated.View>
    </View>
  );
}
