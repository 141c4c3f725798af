import FileDiff from 'lucide-react-native/icons/file-diff';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { ResourceGroup } from '@/chat-core/resource-changes/resource-group';
import { useResourceChanges } from '@/chat-core/resource-changes/use-resource-changes';
import { Pressable } from '@/device/views/pressable';
import { Chevron } from '@/ui/chevron';
import { Collapsible } from '@/ui/collapsible';
import { control, fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { ResourceChange, type ResourceLinks } from './resource-change';
import { AppearingView } from '../rows/appearing-view';

interface ResourceChangesCardProps extends ResourceLinks {
  groups: ResourceGroup[];
}

/** What a finished reply changed in the user's data. */
export function ResourceChangesCard({ groups, ...links }: ResourceChangesCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { rows, visible, remaining, overflow, open, toggleOpen, toggleShowAll } = useResourceChanges(groups);
  if (!rows.length) return null;
  const title = t('chat.changes.title');
  const divider = { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.border };
  return (
    <AppearingView
      role="group"
      aria-label={title}
      style={[styles.card, { borderColor: colors.border, backgroundColor: colors.background }]}
    >
      <Pressable role="button" aria-expanded={open} onPress={toggleOpen} style={styles.header}>
        <FileDiff size={20} color={colors.textSecondary} />
        <Text numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {title}
        </Text>
        <Chevron direction={open ? 'up' : 'down'} />
      </Pressable>
      <Collapsible open={open}>
        {visible.map((row) => (
          <View key={row.key} style={divider}>
            <ResourceChange row={row} {...links} />
          </View>
        ))}
        {overflow > 0 && (
          <Pressable
            role="button"
            aria-expanded={!remaining}
            onPress={toggleShowAll}
            style={[styles.header, styles.more, divider]}
          >
            <Text style={{ color: colors.muted, fontSize: fontSize.small }}>
              {remaining ? t('chat.changes.expand', { count: remaining }) : t('chat.changes.collapse')}
            </Text>
            <Chevron direction={remaining ? 'down' : 'up'} />
          </Pressable>
        )}
      </Collapsible>
    </AppearingView>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: control.button,
    paddingHorizontal: spacing.md,
    outlineOffset: -2,
  },
  title: { flex: 1, fontSize: fontSize.small, fontWeight: '600' },
  more: { justifyContent: 'center' },
});
