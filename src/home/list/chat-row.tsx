import { use } from 'react';
import { StyleSheet } from 'react-native';

import { usePresenceStore } from '@/data/running/presence-store';
import { chosen } from '@/device/chosen';
import { Pressable } from '@/device/views/pressable';
import { control, radius, spacing } from '@/ui/theme';

import type { ChatPageRow } from './list-rows';
import { PageHostContext } from './page-host';
import { ChatRowBody, chatRowLayout, useRunTime } from '../chat-row/chat-row-body';
import { type ChatRowStatus, isCanceledRun } from '../chat-row/chat-row-status';
import { ROW_PRESS_DELAY_MS } from '../scroll-press-guard';

const STATUS_TEXTS = {
  running: 'home.generating',
  waiting: 'home.waitingInput',
  failed: 'home.failed',
  unread: 'home.unread',
} as const satisfies Record<ChatRowStatus, string>;

/** A chat, an app or a run of a routine. */
export function ChatRow({ row }: { row: ChatPageRow }) {
  const { t, colors, statusOf, guarded, moves, marksOpenChat, openChat, openMenu, prefetchChat } =
    use(PageHostContext)!;
  const { base, chat, inPinned } = row;
  const status = statusOf(chat);
  const isOpen = usePresenceStore(({ chatId }) => marksOpenChat && chatId === chat.id);
  const time = useRunTime(chat, t);
  const facts = [
    chat.name || (time && t('chat.untitled')),
    chat.pinned && t('home.pinned'),
    status && t(STATUS_TEXTS[status]),
    isCanceledRun(chat) && t('home.canceled'),
    time,
  ];

  return (
    <Pressable
      role="button"
      aria-label={facts.filter(Boolean).join(', ') || undefined}
      {...chosen(isOpen || undefined)}
      unstable_pressDelay={ROW_PRESS_DELAY_MS}
      onPressIn={guarded(() => prefetchChat(base, chat))}
      onPress={guarded(() => openChat(base, chat))}
      // Rows that can be dragged have no long press of their own: the list reacts to it.
      onLongPress={moves && !inPinned ? undefined : () => openMenu(base, chat)}
      accessibilityActions={[{ name: 'longpress' }]}
      onAccessibilityAction={() => openMenu(base, chat)}
      style={({ pressed }) => [styles.row, (pressed || isOpen) && { backgroundColor: colors.surfaceRaised }]}
    >
      <ChatRowBody
        chat={chat}
        status={status}
        showTime={chat.isRoutine}
        ground={isOpen ? 'surfaceRaised' : undefined}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    ...chatRowLayout,
    minHeight: control.button,
    marginHorizontal: spacing.sm,
    paddingHorizontal: spacing.sm,
    borderRadius: radius.md,
  },
});
