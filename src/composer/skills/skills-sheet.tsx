import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useIntegrations } from '@/connectors/integrations';
import { explainError } from '@/shell/explain-error';
import { Icon } from '@/ui/icons/icon';
import { ListRow } from '@/ui/lists/list-row';
import { SearchSheet } from '@/ui/sheets/search-sheet';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import type { AgentPrincipal } from './agent-principal';
import { buildSkillItems, filterSkillItems } from './skill-items';
import { useAvailableSkills } from './use-available-skills';
import type { ComposerPick } from '../marker/composer-token';

interface SkillsSheetProps {
  visible: boolean;
  baseId: string;
  principal?: AgentPrincipal;
  onClose: () => void;
  onClosed?: () => void;
  onPick: (pick: ComposerPick) => void;
}

/** Everything that the agent of a chat knows how to do. */
export function SkillsSheet({ visible, baseId, principal, onPick, ...sheet }: SkillsSheetProps) {
  const { t } = useTranslation();
  const { data: skills, isLoading, error, refetch } = useAvailableSkills(baseId, principal, visible);
  const { data: known } = useIntegrations(visible);
  const items = buildSkillItems(skills ?? [], known?.integrations ?? [], t);
  return (
    <SearchSheet
      {...sheet}
      visible={visible}
      title={t('composer.skills')}
      placeholder={t('composer.searchSkills')}
      empty={t('composer.noResults')}
      loading={isLoading}
      error={error ? explainError(error, t) : undefined}
      onRetry={() => void refetch()}
      filter={(query) => filterSkillItems(items, query)}
      renderRow={({ id, slug, label, description, badge }) => (
        <ListRow
          key={id}
          variant="menu"
          title={label}
          subtitle={description}
          leading={<Icon name="sparkles" size={18} />}
          trailing={badge && <SkillBadge text={badge} />}
          onPress={() => onPick({ kind: 'skill', slug, label })}
        />
      )}
    />
  );
}

function SkillBadge({ text }: { text: string }) {
  const { colors } = useTheme();
  return <Text style={[styles.badge, { borderColor: colors.border, color: colors.textSecondary }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  badge: {
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xxs,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.sm,
    fontSize: fontSize.caption,
  },
});
