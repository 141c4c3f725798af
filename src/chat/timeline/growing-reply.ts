import { createContext } from 'react';
import { createStore } from 'zustand';

import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

/** Text flows as well in steps of this length as in shorter ones, and each step costs a frame. */
const SEEN_MS = 95;
/** How long a reply may stay as it is while nobody sees its end. */
const UNSEEN_MS = 1000;

interface Growth {
  /** The reply as the conversation around it knows it. */
  base?: ChatUIMessage;
  message?: ChatUIMessage;
}

/** What a reply has grown to, told step by step to whoever draws it. */
export function createGrowingReply() {
  const store = createStore<Growth>(() => ({}));
  let latest = store.getState();
  let isUnseen = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const tell = () => {
    clearTimeout(timer);
    timer = undefined;
    if (latest === store.getState()) return;
    store.setState(latest, true);
    timer = setTimeout(tell, isUnseen ? UNSEEN_MS : SEEN_MS);
  };

  return {
    store,
    grow: (base: ChatUIMessage, message: ChatUIMessage) => {
      latest = { base, message };
      if (!timer) tell();
    },
    setUnseen: (unseen: boolean) => {
      isUnseen = unseen;
      if (!unseen) tell();
    },
  };
}

export type GrowingReply = ReturnType<typeof createGrowingReply>;

export const GrowingReplyContext = createContext(createGrowingReply());
