import type { TFunction } from 'i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { IBaseNodeVo } from '@/api/base-node/base-node';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { RoutineStatus } from '@/api/routine/routine-status';
import { BaseNodeIcon } from '@/chat/cards/base-node-icon';
import { emojiOf } from '@/core/utils/emoji';
import { Chevron } from '@/ui/chevron';
import { fontSize, spacing, type ThemeColors } from '@/ui/theme';

import type { TreeEntry } from './tree-rows';

const ICON = 20;

/** The distance between the edge of the card and the content of a row. */
export const indentOf = (depth: number) => spacing.lg + depth * (ICON + spacing.md);

interface NodeStatus {
  text: string;
  /** Whether the node is switched on. Undefined for nodes that do nothing by themselves. */
  active?: boolean;
}

function statusOf(node: IBaseNodeVo, t: TFunction): NodeStatus | undefined {
  switch (node.resourceType) {
    case BaseNodeResourceType.Workflow: {
      const active = node.resourceMeta.isActive === true;
      return { active, text: t(active ? 'tree.active' : 'tree.paused') };
    }
    case BaseNodeResourceType.Routine: {
      const status = node.resourceMeta.status || RoutineStatus.Draft;
      return { active: status === RoutineStatus.Active, text: t(`tree.routineStatus.${status}`, status) };
    }
    case BaseNodeResourceType.App: {
      const version = node.resourceMeta.publishedVersion;
      return { text: version ? t('tree.published', { version }) : t('tree.unpublished') };
    }
    case BaseNodeResourceType.Dashboard:
      return { text: t('tree.dashboard') };
    default:
      return undefined;
  }
}

/** The parts of the look that are the same for all rows, so that they are read only once. */
export interface RowLook {
  t: TFunction;
  colors: ThemeColors;
  /**
   * Whether the user has chosen large text. Then the status is shown as a dot without words where that is possible, so that
   * there is room for the name.
   */
  isLarge: boolean;
}

type RowContentProps = Omit<TreeEntry, 'depth'> & RowLook;

/** The content of a node's row, in the tree and while the node is dragged. */
export function RowContent({ node, hasChildren, collapsed, t, colors, isLarge }: RowContentProps) {
  const status = statusOf(node, t);
  return (
    <>
      <View style={styles.slot}>
        <NodeMark node={node} isOpen={hasChildren && !collapsed} colors={colors} />
      </View>
      <Text numberOfLines={1} style={[styles.name, isLarge && styles.largeName, { color: colors.text }]}>
        {node.resourceMeta.name}
      </Text>
      {status && (
        <View style={styles.status}>
          {status.active !== undefined && (
            <View style={[styles.dot, { backgroundColor: status.active ? colors.success : colors.muted }]} />
          )}
          {(!isLarge || status.active === undefined) && (
            <Text maxFontSizeMultiplier={1.3} numberOfLines={1} style={[styles.statusText, { color: colors.muted }]}>
              {status.text}
            </Text>
          )}
        </View>
      )}
    </>
  );
}

interface NodeMarkProps extends Pick<RowLook, 'colors'> {
  node: IBaseNodeVo;
  isOpen: boolean;
}

function NodeMark({ node, isOpen, colors }: NodeMarkProps) {
  const { resourceType, resourceMeta } = node;
  if (resourceType === BaseNodeResourceType.Folder)
    return <Chevron direction={isOpen ? 'down' : 'right'} size={ICON} />;
  const emoji = resourceType === BaseNodeResourceType.Table && emojiOf(resourceMeta.icon);
  if (emoji) {
    return (
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.emoji, { color: colors.text }]}>
        {emoji}
      </Text>
    );
  }
  return <BaseNodeIcon resourceType={resourceType} size={ICON} color={colors.muted} />;
}

const styles = StyleSheet.create({
  slot: { width: ICON, alignItems: 'center' },
  emoji: { width: 24, fontSize: ICON, lineHeight: 24, textAlign: 'center' },
  // What it keeps beside a long status. More would cut the status off beside a short name.
  name: { flex: 1, minWidth: '30%', fontSize: fontSize.body },
  largeName: { minWidth: '50%' },
  status: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  statusText: { flexShrink: 1, fontSize: fontSize.caption },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
