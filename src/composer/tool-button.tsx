import { StyleSheet, View } from 'react-native';

import { IconButton } from '@/ui/icons/icon-button';
import type { IconName } from '@/ui/icons/icon-names';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { useTheme } from '@/ui/theme';

interface ToolButtonProps {
  icon: IconName;
  label: string;
  disabled?: boolean;
  /** The action of the button is still running. */
  busy?: boolean;
  onPress: () => void;
}

const FRAME = 32;

/** A small round button in the composer's box. */
export function ToolButton({ icon, label, disabled, busy, onPress }: ToolButtonProps) {
  const { colors } = useTheme();
  if (busy) {
    return (
      <View accessible role="button" aria-label={label} aria-disabled aria-busy style={styles.busy}>
        <LoadingIndicator size={16} strokeWidth={2} color={colors.textSecondary} />
      </View>
    );
  }
  return (
    <IconButton
      name={icon}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      frame={FRAME}
      size={20}
      surface="plain"
      color={colors.textSecondary}
    />
  );
}

const styles = StyleSheet.create({
  busy: { width: FRAME, height: FRAME, alignItems: 'center', justifyContent: 'center' },
});
