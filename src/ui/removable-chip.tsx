import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { SeriesContext } from '@/device/double-tap';
import { Pressable } from '@/device/views/pressable';

import { Icon } from './icons/icon';
import { fontSize, radius, spacing, useTheme } from './theme';
import { useLargeText } from './use-large-text';

interface RemovableChipProps {
  name: string;
  leading?: ReactNode;
  onRemove: () => void;
}

/** One of several that the user has listed. A press takes it off the list. */
export function RemovableChip({ name, leading, onRemove }: RemovableChipProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isLarge = useLargeText();
  return (
    <SeriesContext value="chips">
      <Pressable
        role="button"
        aria-label={`${name}, ${t('common.delete')}`}
        onPress={onRemove}
        hitSlop={{ top: 6, bottom: 6 }}
        style={({ pressed }) => [styles.chip, { backgroundColor: colors.surfaceRaised, opacity: pressed ? 0.6 : 1 }]}
      >
        {leading}
        <Text numberOfLines={isLarge ? undefined : 1} style={[styles.name, { color: colors.text }]}>
          {name}
        </Text>
        {/* The frame keeps a long name from squeezing the icon. */}
        <View>
          <Icon name="close" size={12} color={colors.muted} />
        </View>
      </Pressable>
    </SeriesContext>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    minHeight: 32,
    borderRadius: radius.lg,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
  },
  name: { flexShrink: 1, minWidth: 0, fontSize: fontSize.small },
});
