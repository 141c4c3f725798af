import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { control, spacing } from '@/ui/theme';

interface GateToolbarProps {
  left: ReactNode;
  right?: ReactNode;
  /** In the middle, as long as there is room for that. */
  children?: ReactNode;
}

/** The top row of a gate card. */
export const GateToolbar = ({ left, right, children }: GateToolbarProps) => (
  <View style={styles.toolbar}>
    <View style={[styles.side, !right && styles.wide]}>{left}</View>
    <View style={styles.middle}>{children}</View>
    <View style={[styles.side, styles.end, !right && styles.empty]}>{right}</View>
  </View>
);

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: control.button },
  side: { flexShrink: 0, alignItems: 'flex-start' },
  // Of the same width on both sides, so that the middle is the card's.
  wide: { minWidth: 72 },
  end: { alignItems: 'flex-end' },
  // Large text needs the room.
  empty: { width: 72, flexShrink: 1000 },
  middle: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
});
