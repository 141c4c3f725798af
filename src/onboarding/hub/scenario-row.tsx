import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { ScenarioTile } from '../scenarios/scenario-tile';
import { type ScenarioId, SCENARIOS } from '../scenarios/scenarios';

interface ScenarioRowProps {
  id: ScenarioId;
  disabled: boolean;
  onPress: () => void;
}

export function ScenarioRow({ id, disabled, onPress }: ScenarioRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { opacity: disabled ? 0.5 : 1 },
        pressed && { backgroundColor: colors.surfaceRaised },
      ]}
    >
      <ScenarioTile scenario={SCENARIOS[id]} />
      <View style={styles.texts}>
        <Text style={[styles.name, { color: colors.text }]}>{t(`onboarding.scenario.${id}.name`)}</Text>
        <Text style={[styles.subtitle, { color: colors.muted }]}>{t(`onboarding.scenario.${id}.subtitle`)}</Text>
      </View>
      <Icon name="chevronRight" size={16} color={colors.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
    // The card cuts off what is drawn around a row.
    outlineOffset: -2,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: fontSize.body, fontWeight: '600' },
  subtitle: { fontSize: fontSize.caption },
});
