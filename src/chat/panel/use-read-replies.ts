import { useEffect, useRef } from 'react';

import { useMarkChatRead } from '@/data/chats/use-mark-chat-read';

/** Counts a chat as read when it opens, and again after every reply that ends while it is open. */
export function useReadReplies(baseId: string, chatId: string, busy: boolean, active: boolean) {
  const markRead = useMarkChatRead(baseId, chatId, active);
  const wasBusy = useRef(busy);
  useEffect(() => {
    if (wasBusy.current && !busy) void markRead();
    wasBusy.current = busy;
  }, [busy, markRead]);
}
