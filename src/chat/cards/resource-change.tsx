import Play from 'lucide-react-native/icons/play';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IResourceOperationType } from '@/api/chat/resource-changes';
import type { ResourceChangeRow } from '@/chat-core/resource-changes/resource-change-row';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { control, fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { resourceChangeCounts, resourceChangeDetails } from './resource-change-texts';
import { ResourceIcon } from './resource-icon';
import { TableChanges } from './table-changes';

export interface ResourceLinks {
  /** Opens a page of the platform. */
  onOpenPath?: (path: string) => void;
  /** Finds the name of a resource that the changes don't name. */
  resolveName?: (type: IResourceOperationType, id: string) => string | undefined;
}

/** One changed resource, and below a table its changed fields and views. */
export function ResourceChange({ row, onOpenPath, resolveName }: ResourceLinks & { row: ResourceChangeRow }) {
  const { t } = useTranslation();
  const findName = (type: IResourceOperationType, name?: string, id?: string) =>
    name || (id && resolveName?.(type, id)) || t(`chat.changes.types.${type}`);
  const name = findName(row.resourceType, row.name, row.resourceId);
  const { path } = row;
  return (
    <>
      <Line
        label={[name, ...resourceChangeDetails(row, t)].join(' · ')}
        onPress={path && onOpenPath ? () => onOpenPath(path) : undefined}
      >
        <Name row={row} name={name} />
        <Badges row={row} />
      </Line>
      {row.structure.length > 0 && (
        <TableChanges
          tableName={name}
          structure={row.structure}
          findName={findName}
          onOpenPath={row.deleted ? undefined : onOpenPath}
        />
      )}
    </>
  );
}

function Line({ label, onPress, children }: { label: string; onPress?: () => void; children: ReactNode }) {
  const { colors } = useTheme();
  if (!onPress) {
    return (
      <View accessible accessibilityRole="text" aria-label={label} style={styles.line}>
        {children}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.line, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      {children}
      <Icon name="chevronRight" size={16} color={colors.muted} />
    </Pressable>
  );
}

function Name({ row, name }: { row: ResourceChangeRow; name: string }) {
  const { colors } = useTheme();
  const isFound = !row.name && row.resourceId;
  return (
    <View style={styles.name}>
      <View>
        <ResourceIcon resourceType={row.resourceType} size={20} color={colors.muted} />
      </View>
      <Text
        numberOfLines={1}
        style={[
          styles.nameText,
          isFound ? styles.found : styles.told,
          row.deleted ? [styles.deleted, { color: colors.muted }] : { color: colors.text },
        ]}
      >
        {name}
      </Text>
      {row.action === 'create' && (
        <Text style={[styles.tag, { color: colors.success, backgroundColor: colors.surface }]}>new</Text>
      )}
    </View>
  );
}

function Badges({ row }: { row: ResourceChangeRow }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { workflow, routine, publication } = row;
  const { added, removed } = resourceChangeCounts(row);
  const stateColor = (state: string) => (state === 'activate' ? colors.success : colors.muted);
  return (
    <View style={styles.badges}>
      {added && <Badge text={added} color={colors.success} />}
      {removed && <Badge text={removed} color={colors.danger} />}
      {workflow && <Badge text={t(`chat.changes.workflow.${workflow}`)} color={stateColor(workflow)} />}
      {routine === 'run' && <Play size={16} color={colors.muted} />}
      {routine && <Badge text={t(`chat.changes.routine.${routine}`)} color={stateColor(routine)} />}
      {publication && <Badge text={t(`chat.changes.publication.${publication}`)} color={colors.muted} />}
    </View>
  );
}

const Badge = ({ text, color }: { text: string; color: string }) => (
  <Text numberOfLines={1} style={[styles.badge, { color }]}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: control.button,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    outlineOffset: -2,
  },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  nameText: { flexShrink: 1, fontSize: fontSize.small },
  told: { fontWeight: '500' },
  found: { fontFamily: 'monospace' },
  deleted: { textDecorationLine: 'line-through' },
  // Beside a long name, a browser would break the tag into its letters.
  tag: { flexShrink: 0, paddingHorizontal: 6, borderRadius: radius.sm, fontSize: fontSize.caption, overflow: 'hidden' },
  badges: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, maxWidth: '55%' },
  badge: { flexShrink: 1, fontSize: fontSize.caption, fontWeight: '600', fontVariant: ['tabular-nums'] },
});
