import { StyleSheet, Text } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useFontScale } from '@/ui/use-large-text';

interface RoleChipProps {
  label: string;
  /** The name of the person, which a screen reader says before the role. */
  whose?: string;
  onPress?: () => void;
}

/** The role of a person or of a link. Without `onPress` it can't be changed. */
export function RoleChip({ label, whose, onPress }: RoleChipProps) {
  const { colors } = useTheme();
  const maxWidth = 140 * useFontScale();
  return (
    <Pressable
      role="button"
      aria-label={whose && `${whose}, ${label}`}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [
        styles.chip,
        { backgroundColor: colors.surfaceRaised, opacity: pressed || !onPress ? 0.6 : 1, maxWidth },
      ]}
    >
      <Text numberOfLines={1} style={{ color: colors.text, fontSize: fontSize.caption }}>
        {onPress ? `${label} ⌄` : label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: { borderRadius: radius.pill, paddingHorizontal: spacing.md, paddingVertical: 6 },
});
