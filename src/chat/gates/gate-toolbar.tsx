import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { control, spacing } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';

interface GateToolbarProps {
  left: ReactNode;
  right?: ReactNode;
  /** In the middle, and below it with large text. */
  children?: ReactNode;
}

/** The top row of a gate card. */
export function GateToolbar({ left, right, children }: GateToolbarProps) {
  const isLarge = useLargeText();
  return (
    <>
      <View style={styles.toolbar}>
        <View style={[styles.side, !right && styles.wide]}>{left}</View>
        <View style={styles.middle}>{!isLarge && children}</View>
        <View style={[styles.side, styles.end, !right && styles.empty]}>{right}</View>
      </View>
      {isLarge && children && <View style={styles.below}>{children}</View>}
    </>
  );
}

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: control.button },
  side: { flexShrink: 0, alignItems: 'flex-start' },
  // Of the same width on both sides, so that the middle is the card's.
  wide: { minWidth: 72 },
  end: { alignItems: 'flex-end' },
  // A long title needs the room.
  empty: { width: 72, flexShrink: 1000 },
  middle: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
  below: { alignItems: 'center', marginTop: spacing.sm },
});
