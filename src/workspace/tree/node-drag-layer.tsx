import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { radius, spacing } from '@/ui/theme';

import { indentOf, RowContent, type RowLook } from './row-content';
import { ROW_HEIGHT } from './tree-rows';
import type { TreeLift } from './use-tree-drag';

const LINE = 2;

interface NodeDragLayerProps extends RowLook {
  lift: TreeLift;
  /** The distance that the finger has moved. */
  offset: SharedValue<number>;
}

/** Lies over the tree, and shows the dragged node and the place where it would go. */
export function NodeDragLayer({ lift, offset, ...look }: NodeDragLayerProps) {
  const { colors } = look;
  const follow = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const { row, index, target, landing } = lift;
  const ghost = {
    top: index * ROW_HEIGHT,
    paddingLeft: indentOf(row.depth),
    borderColor: colors.border,
    backgroundColor: colors.surfaceRaised,
  };
  const top = target.index * ROW_HEIGHT;
  return (
    <View style={styles.layer}>
      <Animated.View style={[styles.ghost, ghost, follow]}>
        <RowContent {...row} {...look} />
      </Animated.View>
      {!landing &&
        (target.intoFolderId ? (
          <View style={[styles.folder, { top, borderColor: colors.accent }]} />
        ) : (
          <View style={[styles.line, { top: top - LINE / 2, backgroundColor: colors.accent }]} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  ghost: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingRight: spacing.lg,
    opacity: 0.85,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
    boxShadow: '0 6px 16px rgba(0, 0, 0, 0.18)',
  },
  folder: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    borderWidth: LINE,
    borderRadius: radius.sm,
  },
  line: { position: 'absolute', left: spacing.lg, right: spacing.lg, height: LINE, borderRadius: LINE / 2 },
});
