import { use } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

import { control, radius, spacing, useTheme } from '@/ui/theme';

import type { ChatListRow } from './list-rows';
import { PageHostContext } from './page-host';
import { ChatRowBody } from '../chat-row/chat-row-body';
import { type ChatRowStatus, isCanceledRun } from '../chat-row/chat-row-status';
import { Liftable } from '../drag/liftable';
import { ROW_PRESS_DELAY_MS } from '../scroll-press-guard';

const STATUS_TEXTS = {
  running: 'home.generating',
  waiting: 'home.waitingInput',
  failed: 'home.failed',
  unread: 'home.unread',
} as const satisfies Record<ChatRowStatus, string>;

/** A chat, an app or a run of a routine. */
export function ChatRow({ row }: { row: ChatListRow }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { filter, statusOf, guarded, grip, openChat, openMenu, prefetchChat } = use(PageHostContext)!;
  const { base, chat, inPinned } = row;
  const status = statusOf(chat);
  const facts = [
    chat.name,
    chat.pinned && t('home.pinned'),
    status && t(STATUS_TEXTS[status]),
    isCanceledRun(chat) && t('home.canceled'),
  ];
  const lifts = grip && !inPinned;

  const button = (
    <Pressable
      role="button"
      aria-label={facts.filter(Boolean).join(', ') || undefined}
      unstable_pressDelay={ROW_PRESS_DELAY_MS}
      onPressIn={() => prefetchChat(base, chat)}
      onPress={guarded(() => openChat(base, chat))}
      onLongPress={lifts ? undefined : () => openMenu(base, chat)}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      <ChatRowBody chat={chat} status={status} showTime={filter === 'routines' || chat.isRoutine} />
    </Pressable>
  );
  return lifts ? (
    <Liftable rowKey={row.key} grip={grip}>
      {button}
    </Liftable>
  ) : (
    button
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: control.button,
    flexDirection: 'row',
    marginHorizontal: spacing.sm,
    paddingHorizontal: spacing.sm,
    borderRadius: radius.md,
  },
});
