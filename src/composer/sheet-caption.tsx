import { StyleSheet, Text } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

/** Names the rows below it. */
export function SheetCaption({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <Text role="heading" style={[styles.caption, { color: colors.muted }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  caption: {
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.lg,
    paddingBottom: spacing.xs,
    fontSize: fontSize.caption,
    fontWeight: '600',
  },
});
