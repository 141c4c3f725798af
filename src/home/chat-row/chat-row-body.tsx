import type { TFunction } from 'i18next';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { HomeChat } from '@/data/chats/home-chat';
import { relativeTime } from '@/shell/i18n/relative-time';
import { AppChatIcon, RoutineChatIcon } from '@/ui/icons/glyphs';
import { Icon } from '@/ui/icons/icon';
import { LiveDot } from '@/ui/live-dot';
import { LoadingIndicator } from '@/ui/loading-indicator';
import { fontSize, spacing, type ThemeColors, useTheme } from '@/ui/theme';
import { LARGE_TEXT, useLargeText } from '@/ui/use-large-text';
import { useNow } from '@/ui/use-now';

import { type ChatRowStatus, isCanceledRun } from './chat-row-status';

interface ChatRowBodyProps {
  chat: HomeChat;
  status?: ChatRowStatus;
  showTime: boolean;
  /** The colour behind the row. */
  ground?: keyof ThemeColors;
}

/** The layout that a row has to give to its `ChatRowBody`. */
export const chatRowLayout = { flexDirection: 'row', alignItems: 'center', gap: spacing.md } as const;

/** What the row of a chat shows in every list: its status, its name and, if wanted, the time. */
export const ChatRowBody = memo(function ChatRowBody({
  chat,
  status,
  showTime,
  ground = 'background',
}: ChatRowBodyProps) {
  const { colors } = useTheme();
  const hasTimeBelow = useLargeText() && showTime;
  const stands = status === 'unread' || status === 'failed';
  const titleLook = { color: colors.text, fontWeight: stands ? '600' : '400' } as const;
  const words = (
    <>
      <Text numberOfLines={1} style={[styles.title, !hasTimeBelow && styles.rest, titleLook]}>
        {chat.name || <Untitled />}
      </Text>
      {showTime && <RowTime chat={chat} />}
    </>
  );
  return (
    <>
      <View style={styles.slot}>
        <KindGlyph chat={chat} color={colors.textSecondary} />
        {status && (
          <View style={[styles.badge, { backgroundColor: colors[ground] }]}>
            <StatusMark status={status} />
          </View>
        )}
      </View>
      {hasTimeBelow ? <View style={styles.rest}>{words}</View> : words}
    </>
  );
});

function Untitled() {
  return useTranslation().t('chat.untitled');
}

function KindGlyph({ chat: { isApp, isRoutine }, color }: { chat: HomeChat; color: string }) {
  const look = { size: 20, color };
  if (isApp) return <AppChatIcon {...look} />;
  return isRoutine ? <RoutineChatIcon {...look} /> : <Icon name="chat" {...look} />;
}

function StatusMark({ status }: { status: ChatRowStatus }) {
  const { colors } = useTheme();
  if (status === 'running') return <LoadingIndicator color={colors.muted} />;
  const dotColors = { waiting: colors.warning, failed: colors.danger, unread: colors.accent };
  return <LiveDot breathing={false} color={dotColors[status]} />;
}

/** When a chat was last at work. */
const timeOf = ({ lastModifiedTime, createdTime }: HomeChat, t: TFunction, now: number) =>
  relativeTime(lastModifiedTime ?? createdTime, t, now);

/** The time of a run, for the name of its row: all runs of a routine are called the same. */
export function useRunTime(chat: HomeChat, t: TFunction): string | undefined {
  const now = useNow(chat.isRoutine);
  return chat.isRoutine ? timeOf(chat, t, now) : undefined;
}

function RowTime({ chat }: { chat: HomeChat }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const time = timeOf(chat, t, useNow());
  return (
    // Below a name it has one line, which even the longest time fits into at this size.
    <Text numberOfLines={1} maxFontSizeMultiplier={LARGE_TEXT} style={[styles.time, { color: colors.muted }]}>
      {isCanceledRun(chat) ? `${t('home.canceled')} · ${time}` : time}
    </Text>
  );
}

const styles = StyleSheet.create({
  slot: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    top: -3,
    right: -3,
    width: 14,
    height: 14,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
  },
  rest: { flex: 1 },
  title: { fontSize: fontSize.body, lineHeight: 24 },
  time: { fontSize: fontSize.small, lineHeight: 20 },
});
