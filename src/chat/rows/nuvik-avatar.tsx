import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated';
import Svg, { Ellipse, Path } from 'react-native-svg';

import { useTheme } from '@/ui/theme';

const BOX = 72;
const share = (length: number): `${number}%` => `${(length / BOX) * 100}%`;
// React Native reads no decimals in a `transformOrigin` that is a text.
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
    from: { opacity: 1, transform: [{ scaleX: 1 }] },
    to: { opacity: 0.53, transform: [{ scaleX: 0.8 }] },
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
  // Before its animation starts, a wisp of steam is invisible, as in the first frame.
  animationFillMode: 'backwards',
  animationTimingFunction: ['ease-in-out', 'linear'],
  animationName: [
    { from: { transform: [{ translateY: share(3) }] }, to: { transform: [{ translateY: share(-6) }] } },
    { '0%': { opacity: 0 }, '30%': { opacity: 1 }, '70%': { opacity: 0.3 }, '100%': { opacity: 0 } },
  ],
});
const steamLeft = rise(0);
const steamRight = rise(800);

/** A circle, from its left end. */
const EYE = 'a3.375 3.375 0 1 1 6.75 0a3.375 3.375 0 1 1 -6.75 0z';
const LEFT_WISP = 'M28.6 10.9c-2.8 3 2.6 5.4-.6 8.5';
const RIGHT_WISP = 'M40.2 6.4c-3.4 4 3 6.8-.6 11';

/** What the mug is made of, back to front. */
const draw = (fill: string) => {
  const wisp = (path: string) => <Path d={path} fill="none" stroke={fill} strokeWidth={3} strokeLinecap="round" />;
  return {
    shadow: <Ellipse cx={34.875} cy={63} rx={18} ry={2.25} fill={fill} fillOpacity={0.15} />,
    cup: (
      <Path
        d="M17.65 25.85H49.85a3 3 0 0 1 3 3V43.15a12 12 0 0 1-12 12H26.65a12 12 0 0 1-12-12V28.85a3 3 0 0 1 3-3ZM52.85 32.75h2.3a7.2 7.2 0 0 1 0 14.4h-2.3"
        fill="none"
        stroke={fill}
        strokeWidth={4.5}
      />
    ),
    eyes: <Path d={`M23.625 38.25${EYE}M37.125 38.25${EYE}`} fill={fill} />,
    leftWisp: wisp(LEFT_WISP),
    rightWisp: wisp(RIGHT_WISP),
    wisps: wisp(LEFT_WISP + RIGHT_WISP),
  };
};

interface NuvikAvatarProps {
  size?: number;
  /** For outside callers. */
  color?: string;
  /** The agent works, and so the mug moves. */
  loading?: boolean;
}

/** The assistant's mascot: a mug that floats, rocks, blinks and steams while the agent works. */
export function NuvikAvatar({ size = 22, color, loading = false }: NuvikAvatarProps) {
  const { colors } = useTheme();
  const alive = !useReducedMotion() && loading;
  const { shadow, cup, eyes, leftWisp, rightWisp, wisps } = draw(color ?? colors.text);
  const frame = { width: size, height: size, viewBox: `0 0 ${BOX} ${BOX}` };

  if (!alive) {
    return (
      <Svg {...frame} aria-hidden>
        {shadow}
        {cup}
        {eyes}
        {wisps}
      </Svg>
    );
  }

  // Each moving part is a view of its own: the display thread moves it without drawing it again.
  const part = (drawing: ReactNode, motion: Motion, rest?: object) => (
    <Animated.View style={[StyleSheet.absoluteFill, rest, motion]}>
      <Svg {...frame}>{drawing}</Svg>
    </Animated.View>
  );
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      {part(shadow, shrink, point(34.875, 63))}
      <Animated.View style={[StyleSheet.absoluteFill, point(34, 58), sway]}>
        <Svg {...frame}>{cup}</Svg>
        {part(eyes, blink, point(33.75, 38.25))}
        {part(leftWisp, steamLeft)}
        {part(rightWisp, steamRight)}
      </Animated.View>
    </View>
  );
}
