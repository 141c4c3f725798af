import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { chosen } from '@/device/chosen';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

interface ChoiceChipProps {
  label: string;
  /** The icon before the label, or an element in its place. */
  leading?: IconName | ReactElement;
  /** Stands behind the label. */
  mark?: ReactNode;
  /** Left out for a chip that can't be selected, such as one that opens a list. */
  selected?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One of the answers to a question of the form. */
export function ChoiceChip({ label, leading, mark, selected, disabled = false, onPress }: ChoiceChipProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      {...chosen(selected)}
      disabled={disabled}
      onPress={onPress}
      hitSlop={{ top: 2, bottom: 2 }}
      style={({ pressed }) => [
        styles.chip,
        {
          borderColor: selected ? colors.text : colors.border,
          backgroundColor: selected || pressed ? colors.surfaceRaised : colors.card,
          opacity: disabled ? 0.5 : 1,
        },
      ]}
    >
      {typeof leading === 'string' ? <Icon name={leading} size={18} color={colors.textSecondary} /> : leading}
      <Text numberOfLines={1} style={[styles.label, { color: colors.text }]}>
        {label}
      </Text>
      {mark}
    </Pressable>
  );
}

/** Chips beside and below each other. */
export const ChipRow = ({ children }: { children: ReactNode }) => <View style={styles.chips}>{children}</View>;

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 40,
    maxWidth: '100%',
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1, fontSize: fontSize.small, fontWeight: '500' },
});
