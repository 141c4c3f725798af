import { useTranslation } from 'react-i18next';
import { Pressable, SectionList, StyleSheet, Text, View } from 'react-native';

import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import { TextField } from '@/ui/text-field';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { type MentionItem, useMentionNodes } from '../composer-data';
import type { ComposerPick } from '../marker/composer-token';
import { resources } from '../pick-chip';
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
  const { loading, ...nodes } = useMentionNodes(baseId);
  return (
    <>
      <View style={styles.search}>
        <TextField
          autoFocus={autoFocus}
          value={search}
          onChangeText={onSearch}
          aria-label={t('composer.mentionSearch')}
          placeholder={t('composer.mentionSearch')}
          autoCapitalize="none"
          autoCorrect={false}
        />
      </View>
      <SectionList
        sections={mentionSections(nodes, search)}
        keyExtractor={({ id }) => id}
        initialNumToRender={20}
        stickySectionHeadersEnabled={false}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          loading ? (
            <Centered loading />
          ) : (
            <Text style={[styles.empty, { color: colors.muted }]}>{t('composer.mentionEmpty')}</Text>
          )
        }
        renderSectionHeader={({ section }) => (
          <Text role="heading" style={[styles.caption, { color: colors.muted }]}>
            {t(section.caption)}
          </Text>
        )}
        renderItem={({ item, section: { kind } }) => (
          <View style={styles.row}>
            <MentionRow
              name={item.name}
              icon={resources[kind].icon}
              emoji={item.icon}
              onPress={() => onPick({ kind, ...item })}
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
  caption: {
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.md,
    paddingBottom: spacing.xs,
    fontSize: fontSize.caption,
    fontWeight: '600',
  },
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
