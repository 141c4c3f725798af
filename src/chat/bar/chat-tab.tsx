import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { useLiveChats } from '@/data/running/live-chats';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { LiveDot } from '@/ui/live-dot';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface ChatTabProps {
  chat: { id: string; name?: string };
  /** The agent can't go on without the user. */
  awaitsUser: boolean;
  onPress: () => void;
}

/** Names the chat that a bar continues, and opens it. */
export function ChatTab({ chat, awaitsUser, onPress }: ChatTabProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isLive = useLiveChats((state) => chat.id in state.active);
  const name = chat.name || t('chat.untitled');
  const status = awaitsUser && t('home.waitingInput');
  return (
    <Pressable
      role="button"
      aria-label={status ? `${name}, ${status}` : name}
      hitSlop={{ top: 8, bottom: 6 }}
      onPress={onPress}
      style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
    >
      {isLive || awaitsUser ? (
        <LiveDot size={7} breathing={!awaitsUser} color={awaitsUser ? colors.warning : undefined} />
      ) : (
        <Icon name="chat" size={13} color={colors.muted} />
      )}
      <Text numberOfLines={1} style={[styles.name, { color: colors.muted }]}>
        {name}
      </Text>
      {status && <Text style={[styles.status, { color: colors.text }]}>{status}</Text>}
      <Icon name="chevronUp" size={11} color={colors.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  name: { flex: 1, fontSize: fontSize.caption },
  status: { fontSize: fontSize.caption },
});
