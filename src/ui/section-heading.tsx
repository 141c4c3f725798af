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
  title: { paddingHorizontal: spacing.lg, fontSize: fontSize.caption, fontWeight: '600' },
});
