import { StyleSheet, Text } from 'react-native';

import { emojiOf } from '@/core/utils/emoji';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { ListRow } from '@/ui/lists/list-row';
import { useTheme } from '@/ui/theme';

interface MentionRowProps {
  name: string;
  icon: IconName;
  /** Shown in place of the icon. */
  emoji?: string;
  onPress: () => void;
}

export function MentionRow({ name, icon, emoji, onPress }: MentionRowProps) {
  const { colors } = useTheme();
  const mark = emojiOf(emoji);
  const leading = mark ? (
    <Text allowFontScaling={false} style={[styles.emoji, { color: colors.text }]}>
      {mark}
    </Text>
  ) : (
    <Icon name={icon} size={18} color={colors.textSecondary} />
  );
  return <ListRow variant="menu" title={name} leading={leading} onPress={onPress} style={styles.row} />;
}

const styles = StyleSheet.create({
  row: { flex: 1 },
  emoji: { fontSize: 16, lineHeight: 20 },
});
