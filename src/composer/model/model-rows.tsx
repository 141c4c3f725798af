import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { formatCreditRatio } from '@/api/admin/model-tier';
import { modelLabelOf, type ModelTierOption } from '@/chat-core/models/model-selection';
import { chosen } from '@/device/chosen';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { withAlpha } from '@/ui/with-alpha';

import type { ChatModelOption } from './chat-models';
import { useModelDescription } from './use-model-description';
import { useModelTierLabels } from './use-model-tier-labels';

interface RowBadge {
  text: string;
  tone: 'accent' | 'neutral';
}

interface ModelOptionRowProps {
  title: string;
  detail?: string;
  badge?: RowBadge;
  description?: string;
  selected: boolean;
  onPress: () => void;
}

export function ModelOptionRow({ title, detail, badge, description, selected, onPress }: ModelOptionRowProps) {
  const { colors } = useTheme();
  const muted = (text: string | undefined, lines: number): ReactNode =>
    text && (
      <Text numberOfLines={lines} style={[styles.muted, { color: colors.muted }]}>
        {text}
      </Text>
    );
  return (
    <Pressable
      role="button"
      {...chosen(selected)}
      onPress={onPress}
      style={({ pressed }) => [styles.row, (selected || pressed) && { backgroundColor: colors.surfaceRaised }]}
    >
      <View style={styles.check}>{selected && <Icon name="check" size={18} />}</View>
      <View style={styles.body}>
        <View style={styles.heading}>
          <Text numberOfLines={1} style={[styles.title, { color: colors.text }]}>
            {title}
          </Text>
          {badge && <CostBadge {...badge} />}
        </View>
        {muted(detail, 1)}
        {muted(description, 2)}
      </View>
    </Pressable>
  );
}

function CostBadge({ text, tone }: RowBadge) {
  const { colors } = useTheme();
  const look =
    tone === 'accent'
      ? { color: colors.accent, backgroundColor: withAlpha(colors.accent, 0.12) }
      : { color: colors.muted, backgroundColor: colors.surfaceRaised };
  return <Text style={[styles.badge, look]}>{text}</Text>;
}

interface ModelTierRowProps {
  tier: ModelTierOption<ChatModelOption>;
  isDefault: boolean;
  selected: boolean;
  onPress: () => void;
}

export function ModelTierRow({ tier: { id, model, modelKey, creditRatio }, isDefault, ...row }: ModelTierRowProps) {
  const { t } = useTranslation();
  const { labels, descriptions } = useModelTierLabels();
  const describe = useModelDescription();
  const cost = formatCreditRatio(creditRatio);
  const badgeText = cost ?? (isDefault ? t('composer.modelTier.default') : undefined);
  return (
    <ModelOptionRow
      {...row}
      title={labels[id]}
      detail={t('composer.modelTier.uses', { model: modelLabelOf(model, modelKey) })}
      description={describe(model) ?? descriptions[id]}
      badge={badgeText ? { text: badgeText, tone: cost && id === 'xl' ? 'accent' : 'neutral' } : undefined}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: spacing.sm,
    padding: spacing.sm,
    borderRadius: radius.md,
  },
  check: { width: 20, paddingTop: 3 },
  body: { flex: 1, gap: spacing.xxs },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flexShrink: 1, fontSize: fontSize.body, fontWeight: '500' },
  muted: { fontSize: fontSize.caption, lineHeight: 18 },
  badge: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: radius.sm,
    overflow: 'hidden',
    fontSize: fontSize.caption,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
});
