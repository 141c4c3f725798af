import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

interface SectionTitleProps {
  icon: ReactNode;
  title: string;
  /** Stands behind the title. */
  children?: ReactNode;
}

/** The title of a section in a list of the home. */
export function SectionTitle({ icon, title, children }: SectionTitleProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      {icon}
      <Text numberOfLines={1} style={[styles.title, { color: colors.muted }]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flexShrink: 1, fontSize: fontSize.small, fontWeight: '700' },
});
