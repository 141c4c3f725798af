import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Centered } from '@/ui/centered';
import { OnCardContext } from '@/ui/on-card';
import { ReadFailure } from '@/ui/read-failure';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { Sheet } from '@/ui/sheets/sheet';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { useModelOptions } from './agent-config';
import { type ChatModelOption, groupChatModels, splitModelLabel } from './chat-models';
import { EFFORT_LEVELS, shownEffort } from './effort';
import { ModelOptionRow, ModelTierRow } from './model-rows';
import type { ModelChoice } from './use-model-choice';
import { useModelDescription } from './use-model-description';

interface ModelSheetProps {
  visible: boolean;
  onClose: () => void;
  choice: ModelChoice;
}

export function ModelSheet({ visible, onClose, choice }: ModelSheetProps) {
  const { t } = useTranslation();
  return (
    <Sheet visible={visible} onClose={onClose} title={t('composer.modelPick')}>
      <ScrollView style={styles.list} contentContainerStyle={styles.listContent}>
        <Models choice={choice} onPicked={onClose} />
      </ScrollView>
      <EffortPicker choice={choice} />
    </Sheet>
  );
}

function Models({ choice, onPicked }: { choice: ModelChoice; onPicked: () => void }) {
  const { t } = useTranslation();
  const describe = useModelDescription();
  const { menu, loading, failure, isOffered = () => true, pick } = choice;
  const { models, tiers, selection, defaultSelection, legacyModel } = menu;
  // The server would answer with the default if the user picked a model that it does not offer.
  const offered = models.filter(({ modelKey }) => modelKey === defaultSelection || isOffered(modelKey));
  const { space, recommended, system } = groupChatModels(offered);

  const choose = (value: string) => {
    pick(value);
    onPicked();
  };
  const toRow = (model: ChatModelOption) => {
    const { name, path } = splitModelLabel(model);
    return (
      <ModelOptionRow
        key={model.modelKey}
        title={name}
        detail={path}
        description={describe(model)}
        selected={model.modelKey.toLowerCase() === selection?.toLowerCase()}
        onPress={() => choose(model.modelKey)}
      />
    );
  };

  if (loading) return <Centered loading />;
  if (!models.length && !tiers.length) {
    return failure ? <ReadFailure {...failure} /> : <Centered title={t('composer.noModels')} />;
  }
  return (
    <>
      {tiers.length > 0 && (
        <Group title={t('composer.modelGroup.recommended')}>
          {tiers.map((tier) => (
            <ModelTierRow
              key={tier.id}
              tier={tier}
              isDefault={defaultSelection === tier.id}
              selected={selection === tier.id}
              onPress={() => choose(tier.id)}
            />
          ))}
          {legacyModel && toRow(legacyModel)}
        </Group>
      )}
      {space.length > 0 && <Group title={t('composer.modelGroup.space')}>{space.map(toRow)}</Group>}
      {tiers.length === 0 && recommended.length > 0 && (
        <Group title={t('composer.modelGroup.recommended')}>{recommended.map(toRow)}</Group>
      )}
      {tiers.length === 0 && system.length > 0 && (
        <Group title={t('composer.modelGroup.system')}>{system.map(toRow)}</Group>
      )}
    </>
  );
}

function Group({ title, children }: { title: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View role="group" aria-label={title} style={styles.group}>
      <Text style={[styles.groupTitle, { color: colors.muted }]}>{title}</Text>
      {children}
    </View>
  );
}

function EffortPicker({ choice: { effort, pickEffort } }: { choice: ModelChoice }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { data: options } = useModelOptions();
  return (
    <View style={[styles.effort, { borderTopColor: colors.border }]}>
      <Text role="heading" style={[styles.effortTitle, { color: colors.text }]}>
        {t('composer.effort')}
      </Text>
      <Text style={[styles.hint, { color: colors.muted }]}>{t('composer.effortHint')}</Text>
      <View style={styles.levels}>
        {/* Without this, the control's track has the colour of the sheet in dark mode. */}
        <OnCardContext value>
          <SegmentedControl
            size="sm"
            labelSize={fontSize.small}
            boldSelectedOnly
            options={EFFORT_LEVELS.map((value) => ({ value, label: t(`composer.effortLevel.${value}`) }))}
            value={shownEffort(effort, options?.defaultEffort)}
            onChange={pickEffort}
            onReselect={pickEffort}
          />
        </OnCardContext>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexShrink: 1 },
  listContent: { paddingHorizontal: spacing.sm, paddingBottom: spacing.md, gap: spacing.md },
  group: { gap: spacing.xxs },
  groupTitle: {
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
    fontSize: fontSize.caption,
    fontWeight: '600',
  },
  effort: {
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.md,
    gap: spacing.xs,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  effortTitle: { fontSize: fontSize.body, fontWeight: '600' },
  hint: { fontSize: fontSize.caption },
  levels: { flexDirection: 'row', marginTop: spacing.sm },
});
