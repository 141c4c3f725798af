import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { unavailablePickLabel } from '@/chat-core/models/model-selection';
import { Button } from '@/ui/button';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import type { ModelChoice } from './use-model-choice';
import { useModelName } from './use-model-name';
import { useModelTierLabels } from './use-model-tier-labels';

interface ModelNoticeProps {
  choice: ModelChoice;
  onChange: () => void;
}

/** Tells that the model of the chat is gone and which one answers in its place. */
export function ModelNotice({ choice, onChange }: ModelNoticeProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { labels } = useModelTierLabels();
  const model = useModelName(choice.menu);
  if (!choice.noticeOpen || !choice.unavailablePick) return null;
  const previous = unavailablePickLabel(choice.unavailablePick, labels);
  return (
    <View
      collapsable={false}
      role="alert"
      aria-live="polite"
      style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
    >
      <Text style={[styles.title, { color: colors.text }]}>{t('composer.modelUnavailable.title', { model })}</Text>
      <Text style={[styles.text, { color: colors.textSecondary }]}>
        {t('composer.modelUnavailable.description', { previous, model })}
      </Text>
      <View style={styles.buttons}>
        <Button size="sm" variant="ghost" title={t('composer.modelUnavailable.change')} onPress={onChange} />
        <Button size="sm" title={t('composer.modelUnavailable.ok')} onPress={choice.acknowledgeNotice} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'flex-end',
    maxWidth: 320,
    marginBottom: spacing.sm,
    padding: spacing.lg,
    gap: spacing.xs,
    borderRadius: radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: '0 6px 16px rgba(0,0,0,0.14)',
  },
  title: { fontSize: fontSize.body, fontWeight: '600' },
  text: { fontSize: fontSize.small, lineHeight: 21 },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: spacing.sm,
    marginTop: spacing.sm,
  },
});
