import { StyleSheet } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { useTheme } from '@/ui/theme';

import { NewChatIcon } from './new-chat-icon';

const GLYPH_SHARE = 0.46;

interface NewChatButtonProps {
  size: number;
  accessibilityLabel: string;
  onPress: () => void;
  onLongPress: () => void;
}

export function NewChatButton({ size, accessibilityLabel, onPress, onLongPress }: NewChatButtonProps) {
  const { colors } = useTheme();
  const circle = { width: size, height: size, borderRadius: size / 2, backgroundColor: colors.tint };
  return (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [styles.button, circle, pressed && { opacity: 0.7 }]}
    >
      <NewChatIcon size={size * GLYPH_SHARE} color={colors.tintText} plusColor={colors.tint} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.25)',
  },
});
