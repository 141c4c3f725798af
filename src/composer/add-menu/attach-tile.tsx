import { StyleSheet, Text } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

interface AttachTileProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

export function AttachTile({ icon, label, onPress }: AttachTileProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { backgroundColor: pressed ? colors.border : colors.surfaceRaised }]}
    >
      <Icon name={icon} size={24} />
      <Text style={[styles.label, { color: colors.text }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    minHeight: 82,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    borderRadius: radius.lg,
  },
  label: { maxWidth: '100%', fontSize: fontSize.small, textAlign: 'center' },
});
