import { useEffect } from 'react';

import type { HomeChat } from '@/data/chats/home-chat';
import { usePrefs } from '@/shell/prefs';
import { isChatUnread } from '@/shell/prefs/chat-unread';

/** Tells, for chats of which the server keeps no state, whether something new came since they were opened on this device. */
export function useUnread(): (chat: HomeChat) => boolean {
  const lastOpenedAt = usePrefs((prefs) => prefs.lastOpenedAt);
  const baseline = usePrefs((prefs) => prefs.unreadBaseline);
  const ensureBaseline = usePrefs((prefs) => prefs.ensureUnreadBaseline);
  useEffect(() => ensureBaseline(), [ensureBaseline]);
  return (chat) => isChatUnread(chat, lastOpenedAt, baseline);
}
