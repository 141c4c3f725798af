import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { ContextCompaction } from '@/chat-core/messages/data-parts';
import { Icon } from '@/ui/icons/icon';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, spacing, useTheme } from '@/ui/theme';

const MARK_SIZE = 13;

function labelOf({ status, errorMessage, trigger }: ContextCompaction) {
  if (status === 'compacting') return 'chat.compaction.compacting';
  if (errorMessage) return 'chat.compaction.failed';
  return trigger === 'manual' ? 'chat.compaction.manual' : 'chat.compaction.auto';
}

/** Marks where the agent shortened what it remembers of the chat. */
export function CompactionRow({ data }: { data?: ContextCompaction }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { status, errorMessage } = data ?? {};
  if (status === 'aborted') return null;
  const label = t(labelOf(data ?? {}));
  const line = <View style={[styles.line, { backgroundColor: colors.border }]} />;
  return (
    <View accessible aria-label={label} accessibilityRole="text" style={styles.row}>
      {line}
      {status === 'compacting' ? (
        <LoadingIndicator size={MARK_SIZE} color={colors.muted} />
      ) : (
        <Icon name={errorMessage ? 'warning' : 'swap'} size={MARK_SIZE} color={colors.muted} />
      )}
      <Text numberOfLines={1} style={[styles.label, { color: colors.muted }]}>
        {label}
      </Text>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.sm },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
  label: { flexShrink: 1, fontSize: fontSize.caption },
});
