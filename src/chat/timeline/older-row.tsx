import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface OlderRowProps {
  /** False once the first turn of the chat is there. The row stays as an empty space, so that the text below does not move. */
  shown: boolean;
  loading: boolean;
  onPress?: () => void;
}

/** Stands above the first turn of a chat that has earlier ones. */
export function OlderRow({ shown, loading, onPress }: OlderRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (!shown) return <View style={styles.row} />;
  return (
    <Pressable
      role="button"
      aria-label={t('chat.loadOlder')}
      aria-busy={loading}
      disabled={loading}
      onPress={onPress}
      style={styles.row}
    >
      {loading ? (
        <LoadingIndicator size={16} color={colors.muted} />
      ) : (
        <Text style={[styles.label, { color: colors.muted }]}>{t('chat.loadOlder')}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // As high with its text as with its spinner.
  row: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 20 + 2 * spacing.md,
    paddingVertical: spacing.md,
  },
  // Who marks text up to here would also mark the turns that come in below.
  label: { fontSize: fontSize.small, userSelect: 'none' },
});
