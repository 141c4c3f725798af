import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';

import { HostQueue, type ChatQueueOptions } from './host-queue';
import { isSendingQueuedMessage, selectQueuedItems } from '../queue/queued-item';
import type { ChatQueue } from '../queue/send-queue';

const DRAIN_INTERVAL_MS = 1500;

export function useChatQueue(options: ChatQueueOptions): ChatQueue {
  const { chatId, queuedMessages, isTurnBusy } = options;
  const [queue, setQueue] = useState(() => new HostQueue(options));
  if (queue.chatId !== chatId) setQueue(new HostQueue(options));
  const { queuedCount, paused, isDraining } = useStore(queue.store);
  const waiting = queuedMessages.filter((message) => !isSendingQueuedMessage(message)).length;

  useLayoutEffect(() => queue.update(options));
  useEffect(() => {
    if (waiting !== queuedCount) void queue.refresh();
  }, [queue, waiting, queuedCount]);
  useEffect(() => queue.followDraining(!isTurnBusy && !paused, waiting), [queue, isTurnBusy, paused, waiting]);
  useEffect(() => {
    if (!isDraining) return undefined;
    queue.startDraining();
    const timer = setInterval(() => queue.drain(), DRAIN_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [queue, isDraining]);

  const items = useMemo(() => selectQueuedItems(queuedMessages), [queuedMessages]);
  const { enqueue, remove, steer, resume, refreshState, syncFromStatus, syncFromAck } = queue;
  return {
    items,
    queuedCount,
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
