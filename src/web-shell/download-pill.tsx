import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FadingView } from '@/ui/fading-view';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

/** Covers a part of the page, and says that a file is being downloaded. */
export function DownloadPill() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <FadingView style={styles.pillRow}>
      <View style={[styles.pill, { backgroundColor: colors.surfaceRaised, borderColor: colors.border }]}>
        <LoadingIndicator size={14} color={colors.muted} />
        <Text style={{ color: colors.text, fontSize: fontSize.small }}>{t('web.downloading')}</Text>
      </View>
    </FadingView>
  );
}

const styles = StyleSheet.create({
  pillRow: { position: 'absolute', bottom: spacing.xl, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm + 2,
    borderRadius: radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
