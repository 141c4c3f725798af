import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { allowAddresses, useForeignHost } from './foreign-files';

interface LoadOnPressProps {
  url: string;
  /** The style of the frame that stands there until the user presses it. */
  style?: StyleProp<ViewStyle>;
  /** The view that loads the address. */
  children: ReactNode;
}

/** Shows a file of the user's own server at once, and one from another host only after a press. */
export function LoadOnPress({ url, style, children }: LoadOnPressProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const host = useForeignHost(url);
  if (host === undefined) return children;
  return (
    <Pressable
      role="button"
      onPress={() => allowAddresses([url])}
      style={({ pressed }) => [styles.frame, { borderColor: colors.border }, pressed && styles.pressed, style]}
    >
      <Icon name="globe" size={20} color={colors.textSecondary} />
      <Text style={[styles.text, { color: colors.textSecondary }]}>{t('safety.loadFrom', { host })}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    minHeight: 96,
    marginBottom: spacing.sm,
    padding: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.6 },
  // Without a limit, a browser shows only the middle of a long host name.
  text: { maxWidth: '100%', fontSize: fontSize.small, textAlign: 'center' },
});
