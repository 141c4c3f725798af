import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

/** Stands for a part of a reply that this version can't draw. */
export function UnknownBlock({ type }: { type: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={[styles.block, { borderColor: colors.border }]}>
      <Icon name="info" size={13} color={colors.muted} />
      <Text numberOfLines={1} style={{ flexShrink: 1, color: colors.muted, fontSize: fontSize.caption }}>
        {t('chat.unknownPart', { type })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
