import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { useModelOptions } from './agent-config';
import { shownEffort } from './effort';
import type { ModelChoice } from './use-model-choice';
import { useModelName } from './use-model-name';

interface ModelChipProps {
  choice: ModelChoice;
  onPress: () => void;
}

/** Names the model that answers and how hard it thinks. */
export function ModelChip({ choice: { menu, loading, effort }, onPress }: ModelChipProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { data: options } = useModelOptions();
  const model = useModelName(menu);
  // Shows nothing at first. A name that changes while the user is about to press would be worse.
  if (loading && !menu.selection) return null;
  const level = t(`composer.effortLevel.${shownEffort(effort, options?.defaultEffort)}`);
  return (
    <Pressable
      role="button"
      aria-label={`${t('composer.modelTitle')}: ${model}, ${level}`}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      <Text numberOfLines={1} style={[styles.text, { color: colors.textSecondary }]}>
        {model}
      </Text>
      <Text numberOfLines={1} style={[styles.text, styles.level, { color: colors.muted }]}>
        {level}
      </Text>
      <Icon name="chevronDown" size={12} color={colors.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    minHeight: 32,
    paddingHorizontal: spacing.sm,
    borderRadius: radius.pill,
  },
  text: { flexShrink: 1, fontSize: fontSize.small },
  // The level is cut before the name of the model: half of both words would say nothing. A name that gave way by a fraction of
  // a pixel would be cut as well.
  level: { flexShrink: 1e6 },
});
