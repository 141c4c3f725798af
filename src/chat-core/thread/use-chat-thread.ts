import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';

import { ChatThread } from './chat-thread';
import type { ChatThreadOptions } from './chat-thread-options';
import { followPeers } from './follow-peers';
import { logSnapshots } from './log-snapshots';
import { describeTurn } from './turn-flags';
import { createSandboxFilesClient } from '../files/sandbox-files-client';
import { filterDeliveredSteers } from '../queue/pending-steer';
import { useThreadQueue } from '../queue/use-thread-queue';

export type ThreadState = ReturnType<typeof useThreadState>;
export type ChatThreadResult = ReturnType<typeof useChatThread>;

function useThread(options: ChatThreadOptions): ChatThread {
  const cache = useQueryClient();
  const [thread, setThread] = useState(() => new ChatThread(cache, options));
  // Each chat has a thread of its own, so that nothing late of the former one reaches the next.
  if (thread.chatId !== options.endpoints.chatId) setThread(new ChatThread(cache, options));
  useLayoutEffect(() => thread.update(options));
  useLayoutEffect(() => thread.open(), [thread, options.unwritten]);
  return thread;
}

/** What a thread shows at this moment, with all that can be done in it. */
export function useThreadState(thread: ChatThread, steerSupported = true) {
  const state = useStore(thread.chat.store);
  const history = useStore(thread.history.store);

  const { messages, status } = state;
  const pendingSteers = useMemo(
    () => filterDeliveredSteers(state.pendingSteers, messages),
    [state.pendingSteers, messages],
  );
  const turn = describeTurn(state);
  const queue = useThreadQueue(thread);
  const isUnseeded = history.messages.length > 0 && !messages.length;

  return {
    chatId: thread.chatId,
    messages,
    setMessages: thread.setMessages,
    error: state.error,
    status,
    addToolApprovalResponse: thread.addToolApprovalResponse,
    sendMessage: thread.sender.send,
    submitTurn: thread.submitTurn,
    regenerate: thread.sender.regenerate,
    stop: thread.stop,
    isInitialLoading: history.isInitialLoading || isUnseeded,
    isSeeding: !history.isInitialLoading && isUnseeded,
    messagesLoadError: history.messagesLoadError,
    ...turn,
    hasMoreMessages: history.hasMore,
    isLoadingMore: history.isLoading,
    loadOlderMessages: thread.loadOlderMessages,
    refreshMessages: thread.history.refreshMessages,
    /** Rejects when nothing could be found out. */
    probeAndResume: thread.watch.probe,
    attemptResume: async () => void (await thread.watch.probe('manual')),
    activeMessageId: state.activeMessageId,
    generationActivityState: state.generationActivityState,
    retryState: { ...state.retry, retryNow: thread.watch.retryNow },
    clearError: thread.clearError,
    queue,
    steerEnabled: steerSupported && turn.isTurnBusy,
    pendingSteers,
    senderMap: history.senderMap,
    submitToolOutput: thread.submitToolOutput,
    submitFeedback: thread.submitFeedback,
    clearMessages: thread.clearMessages,
  };
}

/** Shows one chat for as long as a screen does. */
export function useChatThread(options: ChatThreadOptions) {
  const { endpoints, steerSupported, debug = false } = options;
  const thread = useThread(options);
  const files = useMemo(() => createSandboxFilesClient(endpoints), [endpoints]);
  useEffect(() => followPeers(thread), [thread]);
  useEffect(() => (debug ? logSnapshots(thread) : undefined), [thread, debug]);
  return { ...useThreadState(thread, steerSupported), files, endpoints };
}
