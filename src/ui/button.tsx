import type { ReactElement } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Pressable } from '@/device/views/pressable';

import { Icon } from './icons/icon';
import type { IconName } from './icons/icon-names';
import { fontSize, radius, spacing, type ThemeColors, useTheme } from './theme';

const variantsIn = (colors: ThemeColors) => ({
  primary: { fill: colors.tint, content: colors.tintText, border: colors.tint },
  secondary: { fill: colors.surface, content: colors.text, border: colors.border },
  ghost: { fill: 'transparent', content: colors.textSecondary, border: 'transparent' },
  danger: { fill: 'transparent', content: colors.danger, border: colors.border },
});

const sizes = {
  md: {
    frame: { minHeight: 48, paddingHorizontal: spacing.lg, paddingVertical: spacing.sm, borderRadius: radius.lg },
    fontSize: fontSize.bodyLg,
    icon: 20,
    hitSlop: 0,
    maxFontScale: undefined,
  },
  sm: {
    frame: { minHeight: 36, paddingHorizontal: spacing.md, paddingVertical: spacing.xs, borderRadius: radius.md },
    fontSize: fontSize.small,
    icon: 16,
    // The small button is lower than a finger needs, so touches right beside it count as well.
    hitSlop: 4,
    // Small buttons stand in rows beside a title, which has to keep its room however large the user's text is.
    maxFontScale: 1.5,
  },
};

interface ButtonProps {
  title: string;
  /** What the button belongs to, for screen readers. Who sees the button can tell that from its place. */
  subject?: string;
  /** False if a press shows more here, and true if it puts that away. */
  expanded?: boolean;
  onPress?: () => void;
  variant?: keyof ReturnType<typeof variantsIn>;
  size?: keyof typeof sizes;
  /** Shows a spinner in place of the content and takes no presses. */
  loading?: boolean;
  disabled?: boolean;
  icon?: IconName | ReactElement;
  iconTrailing?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function Button({
  title,
  subject,
  expanded,
  onPress,
  variant = 'primary',
  size = 'md',
  loading = false,
  disabled = false,
  icon,
  iconTrailing = false,
  style,
  textStyle,
}: ButtonProps) {
  const { colors } = useTheme();
  const look = variantsIn(colors)[variant];
  const measures = sizes[size];
  const inactive = disabled || loading;
  // The frame keeps a long title from squeezing the icon.
  const framedIcon = icon && (
    <View>{typeof icon === 'string' ? <Icon name={icon} size={measures.icon} color={look.content} /> : icon}</View>
  );

  return (
    <Pressable
      role="button"
      aria-label={subject ? `${title}, ${subject}` : title}
      aria-busy={loading}
      aria-expanded={expanded}
      disabled={inactive}
      onPress={onPress}
      hitSlop={measures.hitSlop}
      style={({ pressed }) => [
        styles.frame,
        measures.frame,
        {
          borderColor: look.border,
          backgroundColor: look.fill,
          opacity: inactive ? 0.5 : pressed ? 0.8 : 1,
        },
        style,
      ]}
    >
      {/* Hidden rather than taken away, so that the button keeps its width. */}
      <View style={[styles.content, loading && styles.hidden]}>
        {!iconTrailing && framedIcon}
        <Text
          maxFontSizeMultiplier={measures.maxFontScale}
          style={[styles.title, { color: look.content, fontSize: measures.fontSize }, textStyle]}
        >
          {title}
        </Text>
        {iconTrailing && framedIcon}
      </View>
      {loading && <ActivityIndicator color={look.content} style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // The focus ring is drawn outside of the button: on the fill it could not be seen.
  frame: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, outlineOffset: 2 },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  hidden: { opacity: 0 },
  title: { flexShrink: 1, textAlign: 'center', fontWeight: '600' },
});
