import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';

import { usePresenceStore } from '@/data/running/presence-store';
import { reportPresence } from '@/shell/push-device';

function tell(chatId?: string) {
  usePresenceStore.getState().setChatId(chatId);
  void reportPresence(chatId);
}

/** Tells the client and the server that a chat is on screen. */
export const useChatPresence = (chatId?: string) =>
  useFocusEffect(
    useCallback(() => {
      if (!chatId) return;
      tell(chatId);
      return () => {
        // The next chat may have taken the screen already.
        if (usePresenceStore.getState().chatId === chatId) tell();
      };
    }, [chatId]),
  );
