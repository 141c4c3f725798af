import { Children, Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { spacing, useTheme } from '@/ui/theme';

/** Rows that belong together, with a line between each two. */
export function MenuGroup({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  return Children.toArray(children).map((row, index) => (
    <Fragment key={index}>
      {index > 0 && <View style={[styles.line, { backgroundColor: colors.border }]} />}
      {row}
    </Fragment>
  ));
}

const styles = StyleSheet.create({
  // The line begins below the titles, and not below the icons.
  line: { height: StyleSheet.hairlineWidth, marginStart: spacing.lg + 20 + spacing.md },
});
