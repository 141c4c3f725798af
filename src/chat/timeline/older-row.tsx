import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text } from 'react-native';

import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, spacing, useTheme } from '@/ui/theme';

/** Stands above the first turn while there are earlier ones. */
export function OlderRow({ loading, onPress }: { loading: boolean; onPress?: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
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
        <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{t('chat.loadOlder')}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // As high with its text as with its spinner, so that nothing moves when the one takes the other's place.
  row: { alignItems: 'center', justifyContent: 'center', minHeight: 20 + 2 * spacing.md, paddingVertical: spacing.md },
});
