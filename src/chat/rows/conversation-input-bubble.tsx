import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { MarkerText } from '../marker-text';

interface ConversationInputBubbleProps {
  /** With its markers. */
  text: string;
  /** Sent, but not yet taken into the reply. */
  pending?: boolean;
}

/** What the user said to the agent while it worked. */
export function ConversationInputBubble({ text, pending = false }: ConversationInputBubbleProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={[styles.column, pending && styles.pending]}>
      <View style={[styles.bubble, { backgroundColor: colors.userBubble, borderColor: colors.border }]}>
        <MarkerText selectable text={text} textStyle={styles.text} color={colors.userBubbleText} />
      </View>
      {!pending && (
        <Text style={[styles.caption, { color: colors.muted }]}>{t('chat.queue.conversationInputMarker')}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: spacing.xs, paddingVertical: spacing.sm, paddingLeft: 40 },
  pending: { opacity: 0.7 },
  bubble: {
    alignSelf: 'flex-end',
    maxWidth: '100%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.xl,
  },
  text: { fontSize: fontSize.bodyLg, lineHeight: 22 },
  caption: { fontSize: fontSize.caption, fontWeight: '500' },
});
