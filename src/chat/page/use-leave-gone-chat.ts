import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

import { useGoneChats } from '@/data/chats/gone-chats';

/** Leaves a chat that was deleted or archived, wherever on the screen that was done. */
export function useLeaveGoneChat(chatId: string) {
  const router = useRouter();
  const isGone = useGoneChats(({ ids }) => ids.has(chatId));
  useFocusEffect(
    useCallback(() => {
      if (isGone) router.dismissTo('/');
    }, [isGone, router]),
  );
}
