import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';

import { fontSize as fontSizes, useTheme } from '@/ui/theme';

const shift = (share: number) => ({ transform: [{ translateX: `${share * 100}%` as const }] });

/** From half the text's width before its beginning to as far behind its end. */
const sweep = (width: number, animationDirection: 'normal' | 'reverse') => {
  const from = shift(-0.5 - width / 2);
  return {
    // Without its animation the highlight is out of sight. A text that fades out may lose the animation first.
    ...from,
    animationName: { from, to: shift(1.5 - width / 2) },
    animationDuration: 1000,
    animationTimingFunction: 'linear' as const,
    animationIterationCount: 'infinite' as const,
    animationDirection,
  };
};

/**
 * The highlight lies in bands, told by their share of the text's width, and so grows paler to both sides. Each band is a
 * gap that moves over a bright copy of the text, which moves the other way and so stays in place. Shifts are all that is
 * animated: unlike a moving gradient, they take no time from a chat that is busy with a reply.
 */
const BANDS = [0.4, 0.27, 0.14].map((width) => ({
  width,
  start: sweep(width, 'normal'),
  end: shift(width - 1),
  text: sweep(width, 'reverse'),
}));

interface ShimmerTextProps {
  children: string;
  /** For outside callers. */
  style?: Pick<TextStyle, 'fontSize' | 'fontWeight'>;
}

/** A line of text with a highlight that sweeps over it. */
export function ShimmerText({ children, style }: ShimmerTextProps) {
  const { colors } = useTheme();
  const still = useReducedMotion();
  const { fontSize = fontSizes.caption, fontWeight = '500' } = style ?? {};
  const draw = (color: string) => (
    <Text numberOfLines={1} style={{ color, fontSize, fontWeight }}>
      {children}
    </Text>
  );
  return (
    <View>
      {draw(colors.muted)}
      {!still && (
        <View aria-hidden style={[StyleSheet.absoluteFill, styles.clip]}>
          {BANDS.map(({ width, start, end, text }) => (
            <Animated.View key={width} style={[StyleSheet.absoluteFill, styles.clip, styles.band, start]}>
              <View style={[styles.clip, end]}>
                <Animated.View style={text}>{draw(colors.text)}</Animated.View>
              </View>
            </Animated.View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden', pointerEvents: 'none' },
  band: { opacity: 0.45 },
});
