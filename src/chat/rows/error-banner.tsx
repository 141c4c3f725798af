import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { Pressable } from '@/device/views/pressable';
import { shorten } from '@/shell/shorten';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface ErrorBannerProps {
  error: ChatErrorInfo;
  onRetry?: () => void;
  /** A screen reader hears of the error in another way. */
  silent?: boolean;
}

export function ErrorBanner({ error, onRetry, silent = false }: ErrorBannerProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // A failure without a reason has the same words for both.
  const words = new Set([error.title || t('chat.error.title'), error.description]);
  const text = shorten([...words].filter(Boolean).join(' · '));
  return (
    <View collapsable={false} aria-live={silent ? undefined : 'polite'} style={styles.row}>
      <Text style={[styles.text, { color: colors.muted }]}>{text}</Text>
      {error.retryable !== false && onRetry && (
        <Pressable role="button" onPress={onRetry} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
          <Text style={[styles.link, { color: colors.link }]}>{t('common.retry')}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.md,
    rowGap: spacing.xxs,
    paddingVertical: spacing.xs,
  },
  text: { flexShrink: 1, minWidth: 0, fontSize: fontSize.small, lineHeight: 19 },
  // A finger needs more than the word shows.
  button: { padding: spacing.md, margin: -spacing.md },
  link: { fontSize: fontSize.small, fontWeight: '500' },
  pressed: { opacity: 0.6 },
});
