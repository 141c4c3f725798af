import { useEffect } from 'react';

import type { HomeChat } from '@/data/chats/home-chat';
import { usePrefs } from '@/shell/prefs';
import { isChatUnread } from '@/shell/prefs/chat-unread';

/**
 * For chats whose state the server doesn't keep: tells whether something was added since the chat was last opened on
 * this device.
 */
export function useUnread(): (chat: HomeChat) => boolean {
  const lastOpenedAt = usePrefs((prefs) => prefs.lastOpenedAt);
  const baseline = usePrefs((prefs) => prefs.unreadBaseline);
  const ensureBaseline = usePrefs((prefs) => prefs.ensureUnreadBaseline);
  useEffect(() => ensureBaseline(), [ensureBaseline]);
  return (chat) => isChatUnread(chat, lastOpenedAt, baseline);
}
