import { StyleSheet, Text, View } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

/** A line between two turns, with a label for what begins there, such as the run of a routine. */
export function TurnDivider({ label }: { label: string }) {
  const { colors } = useTheme();
  const line = <View style={[styles.line, { backgroundColor: colors.border }]} />;
  return (
    <View style={styles.divider}>
      {line}
      {label !== '' && <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{label}</Text>}
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  divider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    // Nearer to the turn than its messages are to each other.
    marginBottom: spacing.lg - spacing.xl,
  },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
});
