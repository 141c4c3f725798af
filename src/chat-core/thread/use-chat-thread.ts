import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'zustand';

import { ChatThread } from './chat-thread';
import { createSandboxFilesClient } from '../files/sandbox-files-client';
import { hasPendingGate } from '../gates/pinned-parts';
import type { OlderMessages } from '../history/chat-history';
import { useChatPagination } from '../history/use-chat-pagination';
import { isBusyStatus } from '../live-reply';
import type { ChatThreadOptions } from './chat-thread-options';
import { isUnfinishedReply } from './initial-resume';
import { useLocalBreak } from './use-local-break';
import { usePeerNotices } from './use-peer-notices';
import { useStateSnapshot } from './use-state-snapshot';
import { filterDeliveredSteers } from '../queue/pending-steer';
import { submitChatTurn, type ChatTurnInput } from '../queue/submit-chat-turn';
import { useChatQueue } from '../queue/use-chat-queue';
import { useChatResumeController } from '../resume/use-chat-resume-controller';
import { inertChatPlatform } from '../transport/chat-platform';

export type ChatThreadResult = ReturnType<typeof useChatThread>;

function useThread(chatId: string, throttleMs?: number): ChatThread {
  const [thread, setThread] = useState(() => new ChatThread(chatId, throttleMs));
  if (thread.chatId !== chatId) setThread(new ChatThread(chatId, throttleMs));
  const shown = useRef(thread);
  useLayoutEffect(() => {
    if (shown.current !== thread) shown.current.leave();
    shown.current = thread;
    return () => thread.close();
  }, [thread]);
  return thread;
}

/** Drives one chat for as long as a screen shows it. */
export function useChatThread(options: ChatThreadOptions) {
  const { endpoints, platform = inertChatPlatform, sharedChat = false, steerSupported = true, unwritten } = options;
  const { chatId } = endpoints;
  const thread = useThread(chatId, options.throttleMs);
  const { client } = thread;
  const transport = useMemo(() => endpoints.createTransport(), [endpoints]);
  const files = useMemo(() => createSandboxFilesClient(endpoints), [endpoints]);
  const { messages, status, error } = useStore(client.store);
  const isStreaming = isBusyStatus(status);

  const history = useChatPagination({
    chatId,
    endpoints,
    setMessages: client.setMessages,
    queryKey: options.messagesQueryKey,
    pageSize: options.pageSize,
    historyCacheMs: options.historyCacheMs,
    unwritten,
  });
  const resume = useChatResumeController({
    chatId,
    status,
    error,
    platform,
    unwritten,
    alwaysPollWhenIdle: sharedChat,
    getStatus: () => client.status,
    resumeStream: client.resumeStream,
    abortLocalStream: client.stop,
    clearError: client.clearError,
    refreshMessages: () => thread.refresh(),
    fetchGenerationStatus: (signal, streamInstanceId) => endpoints.probeStatus({ signal, streamInstanceId }),
    onGenerationStatus: (generation) => thread.followStatus(generation),
    getLastStreamActivityAt: () => thread.lastStreamActivityAt,
    getCurrentStreamInstanceId: () => thread.binding?.streamInstanceId,
    clearCurrentStreamBinding: (streamInstanceId) => thread.forgetBinding(streamInstanceId),
    hasFinalizedMessage: (messageId) => thread.hasFinalizedMessage(messageId),
    shouldShowRecoveringUi: (messageId) => thread.shouldShowRecoveringUi(messageId),
    onReplyCompleted: (messageId) => thread.reportCompleted(messageId),
  });
  const { isRecoveringStream, hasKnownActiveGeneration, generationActivityState, probeAndResume } = resume;
  const isTurnBusy = isStreaming || isRecoveringStream || hasKnownActiveGeneration;
  const queue = useChatQueue({
    chatId,
    endpoints,
    platform,
    isTurnBusy,
    probeAndResume,
    queuedMessages: history.queuedMessages,
    refreshMessages: history.refreshMessages,
    fetchGenerationStatus: () => endpoints.probeStatus(),
    placeQueued: history.placeQueued,
  });

  useLayoutEffect(() => thread.update({ options, transport, history, queue, resume }));
  useEffect(() => thread.followProgress(isStreaming, messages), [thread, isStreaming, messages]);
  const isFirstPageHere = !history.isInitialLoading;
  useEffect(() => {
    if (isFirstPageHere) thread.seed(history);
  });
  useEffect(() => {
    if (!isTurnBusy) thread.clearSteers();
  }, [thread, isTurnBusy]);
  useLocalBreak(thread, { status, activity: generationActivityState, last: messages.at(-1) });
  usePeerNotices({ chatId, platform, status, probeAndResume });

  const { pending } = useStore(thread.steers);
  const pendingSteers = useMemo(() => filterDeliveredSteers(pending, messages), [pending, messages]);
  const isUnseeded = history.messages.length > 0 && !messages.length;
  const last = messages.at(-1) ?? history.messages.at(-1);
  const isTurnVisiblyActive =
    isStreaming || isRecoveringStream || (hasKnownActiveGeneration && isUnfinishedReply(last));
  const hasEnded = generationActivityState === 'completed' || generationActivityState === 'failed';
  const idleOrRunning = isTurnBusy ? ('running' as const) : ('idle' as const);

  useStateSnapshot(Boolean(options.debug), {
    chatId,
    status,
    messages,
    resume,
    isTurnBusy,
    isTurnVisiblyActive,
    getBinding: () => thread.binding,
  });

  return {
    chatId,
    messages,
    setMessages: client.setMessages,
    error,
    status,
    addToolApprovalResponse: client.addToolApprovalResponse,
    sendMessage: thread.sendMessage,
    submitTurn: (turn: ChatTurnInput) =>
      submitChatTurn(
        {
          // Another message may have been sent since the last render.
          isTurnBusy: isTurnBusy || isBusyStatus(client.status),
          pendingGate: hasPendingGate(messages.at(-1)),
          queue,
          sendMessage: thread.sendMessage,
          probeAndResume,
        },
        turn,
      ),
    regenerate: thread.regenerate,
    stop: thread.stop,
    isInitialLoading: history.isInitialLoading || isUnseeded,
    isSeeding: isFirstPageHere && isUnseeded,
    messagesLoadError: history.messagesLoadError,
    isRecoveringStream,
    isTurnBusy,
    isTurnVisiblyActive,
    activity: hasEnded ? generationActivityState : idleOrRunning,
    hasMoreMessages: history.hasMore,
    isLoadingMore: history.isLoading,
    loadOlderMessages: async (before = messages.at(0)?.id): Promise<OlderMessages> =>
      before ? history.loadOlderMessages(before) : { messages: [], hasMore: history.hasMore },
    refreshMessages: history.refreshMessages,
    attemptResume: resume.attemptResumeNow,
    probeAndResume,
    activeMessageId: resume.activeMessageId,
    generationActivityState,
    hasKnownActiveGeneration,
    retryState: resume.retryState,
    clearError: client.clearError,
    queue,
    steerEnabled: steerSupported && isTurnBusy,
    pendingSteers,
    senderMap: history.senderMap,
    submitToolOutput: thread.submitToolOutput,
    submitFeedback: thread.submitFeedback,
    clearMessages: thread.clearMessages,
    files,
    endpoints,
  };
}
