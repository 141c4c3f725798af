import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect } from 'react';

import { usePresenceStore } from '@/data/running/presence-store';
import { reportPresence } from '@/shell/push-device';

function tell(chatId?: string) {
  usePresenceStore.getState().setChatId(chatId);
  void reportPresence(chatId);
}

let latest: object | undefined;

function enter(chatId?: string) {
  if (!chatId) return;
  const own = (latest = {});
  tell(chatId);
  return () => {
    // The next screen may have told of its chat already, even if that is the same chat.
    if (latest === own) tell();
  };
}

/** Tells the client and the server that a chat is on screen. */
export const useChatPresence = (chatId?: string) => useFocusEffect(useCallback(() => enter(chatId), [chatId]));

/** Does the same for a chat that stands beside the screens or above them. */
export const usePanelPresence = (chatId?: string) => useEffect(() => enter(chatId), [chatId]);
