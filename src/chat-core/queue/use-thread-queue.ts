import { useMemo } from 'react';
import { useStore } from 'zustand';

import { selectQueuedItems } from './queued-item';
import type { ChatQueue } from './send-queue';
import type { ChatThread } from '../thread/chat-thread';

/** The messages of a chat that wait, and what can be done with them. */
export function useThreadQueue({ chat, history, queue }: ChatThread): ChatQueue {
  const { enqueue, remove, steer, resume, refreshState, syncFromStatus, syncFromAck } = queue;
  const queuedMessages = useStore(history.store, (state) => state.queuedMessages);
  const paused = useStore(chat.store, (state) => state.paused);
  const items = useMemo(() => selectQueuedItems(queuedMessages), [queuedMessages]);
  return {
    items,
    queuedCount: items.length,
    paused,
    enqueue,
    remove,
    steer,
    resume,
    refreshState,
    syncFromStatus,
    syncFromAck,
  };
}
