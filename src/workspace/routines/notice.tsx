import { StyleSheet, Text } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface NoticeProps {
  tone: 'warning' | 'muted';
  text: string;
  onPress?: () => void;
}

/** A short text below a card, such as a warning. */
export function Notice({ tone, text, onPress }: NoticeProps) {
  const { colors } = useTheme();
  const line = <Text style={[styles.text, { color: colors[tone] }]}>{text}</Text>;
  if (!onPress) return line;
  return (
    <Pressable role="button" hitSlop={spacing.sm} onPress={onPress}>
      {line}
    </Pressable>
  );
}

const styles = StyleSheet.create({ text: { paddingHorizontal: spacing.lg, fontSize: fontSize.caption } });
