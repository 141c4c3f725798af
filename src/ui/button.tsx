import type { ReactElement } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { Icon } from './icon';
import type { IconName } from './icon-names';
import { fontSize, radius, spacing, type ThemeColors, useTheme } from './theme';

const variantsIn = (colors: ThemeColors) => ({
  primary: { fill: colors.tint, content: colors.tintText, border: colors.tint },
  secondary: { fill: colors.surface, content: colors.text, border: colors.border },
  ghost: { fill: 'transparent', content: colors.textSecondary, border: 'transparent' },
  danger: { fill: 'transparent', content: colors.danger, border: colors.border },
});

const sizes = {
  md: { minHeight: 48, padding: spacing.lg, radius: radius.lg, fontSize: fontSize.bodyLg, icon: 20, hitSlop: 0 },
  // A finger needs more than the small button shows.
  sm: { minHeight: 36, padding: spacing.md, radius: radius.md, fontSize: fontSize.small, icon: 16, hitSlop: 4 },
};

interface ButtonProps {
  title: string;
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
  const drawnIcon = typeof icon === 'string' ? <Icon name={icon} size={measures.icon} color={look.content} /> : icon;

  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={loading}
      disabled={inactive}
      onPress={onPress}
      hitSlop={measures.hitSlop}
      style={({ pressed }) => [
        styles.frame,
        {
          minHeight: measures.minHeight,
          paddingHorizontal: measures.padding,
          borderRadius: measures.radius,
          borderColor: look.border,
          backgroundColor: look.fill,
          opacity: inactive ? 0.5 : pressed ? 0.8 : 1,
        },
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator color={look.content} />
      ) : (
        <>
          {!iconTrailing && drawnIcon}
          <Text style={[styles.title, { color: look.content, fontSize: measures.fontSize }, textStyle]}>{title}</Text>
          {iconTrailing && drawnIcon}
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm, borderWidth: 1 },
  title: { flexShrink: 1, textAlign: 'center', fontWeight: '600' },
});
