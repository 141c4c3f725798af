import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useEffect, useState } from 'react';

import { markChatBack, useGoneChats } from '@/data/chats/gone-chats';

/** Leaves a chat that is deleted or archived while it is open, wherever on the screen that is done. */
export function useLeaveGoneChat(chatId: string) {
  const router = useRouter();
  const [before] = useState(() => useGoneChats.getState().ids);
  const isGone = useGoneChats(({ ids }) => ids !== before && ids.has(chatId));
  // A chat that is opened again, from a notification for instance, was restored on another device.
  useEffect(() => markChatBack(chatId), [chatId]);
  useFocusEffect(
    useCallback(() => {
      if (isGone) router.dismissTo('/');
    }, [isGone, router]),
  );
}
