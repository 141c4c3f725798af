import { useTranslation } from 'react-i18next';
import { SectionList, StyleSheet, Text, View } from 'react-native';

import { hasKeys, onEnterKey } from '@/device/keyboard/keyboard';
import { Pressable } from '@/device/views/pressable';
import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { ReadFailure } from '@/ui/read-failure';
import { TextField } from '@/ui/text-field';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { type MentionItem, useMentionNodes } from './mention-items';
import { useEnvVariables } from '../env/use-env-variables';
import type { ComposerPick } from '../marker/composer-token';
import { resources } from '../marker/pick-chip';
import { SheetCaption } from '../sheet-caption';
import { MentionRow } from './mention-row';
import { mentionSections } from './mention-sections';

interface MentionListProps {
  baseId: string;
  search: string;
  onSearch: (text: string) => void;
  autoFocus: boolean;
  onPick: (pick: ComposerPick) => void;
  onOpenTable: (table: MentionItem) => void;
}

/** Everything in a base that a message can refer to. */
export function MentionList({ baseId, search, onSearch, autoFocus, onPick, onOpenTable }: MentionListProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { loading, error, refetch, ...nodes } = useMentionNodes(baseId);
  const { data: variables = [] } = useEnvVariables().list;
  const envKeys = variables.map(({ key }) => key);
  const sections = mentionSections(nodes, envKeys, search);
  const pick = (kind: (typeof sections)[number]['kind'], item: MentionItem) =>
    onPick(kind === 'env' ? { kind, key: item.id } : { kind, ...item });
  const pickFirst = () => {
    if (search.trim() && sections.length) pick(sections[0].kind, sections[0].data[0]);
  };
  return (
    <>
      <View style={styles.search}>
        <TextField
          autoFocus={autoFocus || hasKeys()}
          value={search}
          onChangeText={onSearch}
          aria-label={t('composer.mentionSearch')}
          placeholder={t('composer.mentionSearch')}
          autoCapitalize="none"
          autoCorrect={false}
          {...onEnterKey(pickFirst)}
        />
      </View>
      <SectionList
        sections={sections}
        keyExtractor={({ id }) => id}
        initialNumToRender={20}
        stickySectionHeadersEnabled={false}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          loading ? (
            <Centered loading />
          ) : error ? null : (
            <Text style={[styles.empty, { color: colors.muted }]}>{t('composer.mentionEmpty')}</Text>
          )
        }
        ListFooterComponent={error && <ReadFailure error={error} onRetry={refetch} />}
        renderSectionHeader={({ section }) => <SheetCaption text={t(section.caption)} />}
        renderItem={({ item, section: { kind } }) => (
          <View style={styles.row}>
            <MentionRow
              name={item.name}
              icon={kind === 'env' ? 'gear' : resources[kind].icon}
              emoji={item.icon}
              onPress={() => pick(kind, item)}
            />
            {kind === 'table' && <ViewsButton table={item} onPress={() => onOpenTable(item)} />}
          </View>
        )}
      />
    </>
  );
}

function ViewsButton({ table, onPress }: { table: MentionItem; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={t('composer.mentionViewsOf', { name: table.name })}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.views, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{t('composer.mentionViews')}</Text>
      <Icon name="chevronRight" size={12} color={colors.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  empty: { padding: spacing.lg, textAlign: 'center', fontSize: fontSize.caption },
  row: { flexDirection: 'row', alignItems: 'center' },
  views: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xxs,
    marginRight: spacing.sm,
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
    borderRadius: radius.md,
  },
});
