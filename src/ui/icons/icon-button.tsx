import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Pressable } from '@/device/views/pressable';

import { Badge } from '../badge';
import { useControlFrame, useControlSurface } from '../control-contexts';
import { GlassSurface } from '../glass';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { control, useTheme } from '../theme';

interface IconButtonProps {
  name: IconName;
  onPress?: (event: GestureResponderEvent) => void;
  /** How long a touch must last before it counts as a press. */
  pressDelay?: number;
  accessibilityLabel?: string;
  /** The button's diameter. */
  frame?: number;
  /** The icon's size. */
  size?: number;
  color?: string;
  nativeIcon?: boolean;
  surface?: string;
  /** Fills the glass form. */
  tintColor?: string;
  badge?: number;
  /** A text tells screen readers what the dot means. */
  dot?: boolean | string;
  dotColor?: string;
  disabled?: boolean;
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({
  name,
  onPress,
  pressDelay,
  accessibilityLabel,
  frame: ownFrame,
  size: ownSize,
  color,
  nativeIcon,
  surface: ownSurface,
  tintColor,
  badge = 0,
  dot = false,
  dotColor,
  disabled = false,
  hitSlop = 6,
  style,
}: IconButtonProps) {
  const { colors } = useTheme();
  const containerFrame = useControlFrame();
  const containerSurface = useControlSurface();
  const frame = ownFrame ?? containerFrame;
  const size = ownSize ?? (frame < control.button ? 20 : 22);
  const glass = (ownSurface ?? containerSurface) === 'glass';
  const news = badge > 0 ? badge : typeof dot === 'string' && dot;
  const circle = { width: frame, height: frame, borderRadius: frame / 2 };

  const button = (
    <Pressable
      role="button"
      aria-label={news ? `${accessibilityLabel}, ${news}` : accessibilityLabel}
      disabled={disabled}
      onPress={onPress}
      unstable_pressDelay={pressDelay}
      hitSlop={hitSlop}
      style={({ pressed }) => [
        styles.centred,
        circle,
        { opacity: disabled ? 0.4 : pressed ? 0.6 : 1 },
        glass ? styles.filling : style,
      ]}
    >
      <View style={[styles.centred, { width: size, height: size }]}>
        <Icon name={name} size={size} color={color} native={nativeIcon} />
        {dot && badge <= 0 && <Dot color={dotColor ?? colors.danger} />}
      </View>
      {badge > 0 && (
        <View style={styles.badge}>
          <Badge count={badge} />
        </View>
      )}
    </Pressable>
  );
  if (!glass) return button;

  return (
    <GlassSurface style={[circle, style]} fallbackStyle={{ backgroundColor: tintColor ?? colors.surface }}>
      <View style={[StyleSheet.absoluteFill, styles.rim, { borderRadius: frame / 2, borderColor: colors.border }]} />
      {button}
    </GlassSurface>
  );
}

/** A ring in the canvas colour sets it off from the icon. */
function Dot({ color }: { color: string }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.centred, styles.ring, { backgroundColor: colors.background }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  filling: { width: '100%', height: '100%' },
  rim: { borderWidth: StyleSheet.hairlineWidth, pointerEvents: 'none' },
  ring: { position: 'absolute', top: -3, right: -3, width: 10, height: 10, borderRadius: 5, pointerEvents: 'none' },
  dot: { width: 6, height: 6, borderRadius: 3 },
  // One digit ends as far from the edge as from the top. A longer count grows away from the icon.
  badge: { position: 'absolute', top: 4, left: '100%', marginLeft: -20 },
});
