import type { ReactNode } from 'react';
import { type PressableProps, StyleSheet } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { radius, spacing, useTheme } from '@/ui/theme';

interface QuestionOptionProps extends Omit<PressableProps, 'style' | 'children'> {
  selected: boolean;
  children: ReactNode;
}

/** A row of a question that can be picked. */
export function QuestionOption({ selected, children, ...pressable }: QuestionOptionProps) {
  const { colors } = useTheme();
  const backgroundColor = selected ? colors.surfaceRaised : 'transparent';
  return (
    <Pressable
      {...pressable}
      style={({ pressed }) => [styles.row, { borderColor: colors.border, backgroundColor, opacity: pressed ? 0.7 : 1 }]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 48,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
