import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { radius, spacing, useTheme } from '@/ui/theme';

/** The frame around an address, both when it's shown and when it's edited. */
export function AddressBox({ invalid = false, children }: { invalid?: boolean; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View
      style={[styles.box, { borderColor: invalid ? colors.danger : colors.border, backgroundColor: colors.surface }]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: spacing.md,
    borderRadius: radius.md,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
