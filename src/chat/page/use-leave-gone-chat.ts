import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';

import { markChatBack, useGoneChats } from '@/data/chats/gone-chats';
import { useStableHandler } from '@/ui/use-stable-handler';

/**
 * Leaves a chat that is deleted or archived while it is open, wherever on the screen that is done. That leads home, unless
 * `leave` leads elsewhere.
 */
export function useLeaveGoneChat(chatId: string, leave?: () => void) {
  const router = useRouter();
  const close = useStableHandler(leave ?? (() => router.dismissTo('/')));
  const [before] = useState(() => useGoneChats.getState().ids);
  const isGone = useGoneChats(({ ids }) => ids !== before && ids.has(chatId));
  // A chat that is opened again, from a notification for instance, was restored on another device.
  useEffect(() => markChatBack(chatId), [chatId]);
  useFocusEffect(
    useCallback(() => {
      if (isGone) close();
    }, [isGone, close]),
  );
}
