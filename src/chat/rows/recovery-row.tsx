import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import type { ChatRecovery } from '../session/session-state';

function describeRecovery({ active, retry }: ChatRecovery, t: TFunction): string {
  if (retry.giveUp) return t('chat.retry.maxAttemptsReached');
  if (!retry.visible) return t('chat.retry.pausedHidden');
  // The user reads the number of the next attempt.
  if (retry.attempt > 0) return t('chat.retry.retrying', { attempt: retry.attempt + 1, max: retry.maxAttempts });
  return t(active ? 'chat.retry.recovering' : 'chat.retry.reconnecting');
}

/** How the reconnection of a broken reply is going, and a way to start it again once it has given up. */
export function RecoveryRow({ recovery }: { recovery: ChatRecovery }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { giveUp, retryNow } = recovery.retry;
  return (
    <View collapsable={false} aria-live="polite" style={styles.row}>
      {giveUp ? (
        <Icon name="warning" size={14} color={colors.danger} />
      ) : (
        <LoadingIndicator size={14} color={colors.muted} />
      )}
      <Text numberOfLines={1} style={[styles.text, { color: colors.muted }]}>
        {describeRecovery(recovery, t)}
      </Text>
      {giveUp && (
        <Pressable role="button" onPress={retryNow} style={styles.button}>
          <Text style={[styles.retry, { color: colors.accent }]}>{t('chat.retry.button')}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  text: { flexShrink: 1, fontSize: fontSize.small },
  // A finger needs more than the word shows.
  button: { padding: spacing.md, margin: -spacing.md },
  retry: { fontSize: fontSize.small, fontWeight: '600' },
});
