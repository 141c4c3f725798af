import { IconButton } from '@/ui/icons/icon-button';
import type { IconName } from '@/ui/icons/icon-names';
import { useTheme } from '@/ui/theme';

interface ToolButtonProps {
  icon: IconName;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A small round button in the composer's box. */
export function ToolButton({ icon, label, disabled, onPress }: ToolButtonProps) {
  const { colors } = useTheme();
  return (
    <IconButton
      name={icon}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      frame={32}
      size={20}
      surface="plain"
      color={colors.textSecondary}
    />
  );
}
