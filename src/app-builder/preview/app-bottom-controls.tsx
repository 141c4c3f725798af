import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/ui/icons/icon-button';
import { SegmentedControl } from '@/ui/segmented-control/segmented-control';
import { spacing, useTheme } from '@/ui/theme';

import type { PreviewMode } from './preview-mode';

export const CONTROL = 48;

interface AppBottomControlsProps {
  bottom: number;
  onBack: () => void;
  options: { value: PreviewMode; label: string }[];
  value: PreviewMode;
  onChange: (mode: PreviewMode) => void;
  onMenu: () => void;
  menuDot: boolean;
}

/** The controls of the preview as a bar over the lower edge of the page. */
export function AppBottomControls(props: AppBottomControlsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={[styles.bar, { bottom: props.bottom }]}>
      <IconButton
        name="back"
        surface="glass"
        frame={CONTROL}
        accessibilityLabel={t('common.back')}
        onPress={props.onBack}
      />
      <View style={styles.tabs}>
        <SegmentedControl size="sm" options={props.options} value={props.value} onChange={props.onChange} />
      </View>
      <IconButton
        name="ellipsis"
        surface="glass"
        frame={CONTROL}
        accessibilityLabel={t('app.menu')}
        dot={props.menuDot}
        dotColor={colors.warning}
        onPress={props.onMenu}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: spacing.lg,
    right: spacing.lg,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.md,
    pointerEvents: 'box-none',
  },
  tabs: { flexShrink: 1, flexDirection: 'row', width: 260 },
});
