import { StyleSheet, Text } from 'react-native';

import { fontSize, spacing, useTheme } from './theme';

/** Names the card below it. */
export function SectionHeading({ title }: { title: string }) {
  const { colors } = useTheme();
  return (
    <Text role="heading" style={[styles.title, { color: colors.muted }]}>
      {title}
    </Text>
  );
}

const styles = StyleSheet.create({
  // A text in another script begins where the others do.
  title: { paddingHorizontal: spacing.lg, fontSize: fontSize.caption, fontWeight: '600', textAlign: 'left' },
});
