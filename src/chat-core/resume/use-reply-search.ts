import { useStore } from 'zustand';

import type { Retry } from '../thread/chat-state';
import type { ChatThread } from '../thread/chat-thread';
import { describeTurn } from '../thread/turn-flags';

export interface RetryState extends Retry {
  retryNow: () => void;
}

/** What is known of the reply of a chat, and how to find out more. */
export function useReplySearch({ chat, watch }: ChatThread) {
  const state = useStore(chat.store);
  const { isRecoveringStream, hasKnownActiveGeneration } = describeTurn(state);
  const retryState: RetryState = { ...state.retry, retryNow: watch.retryNow };
  return {
    /** Rejects when nothing could be found out. */
    probeAndResume: watch.probe,
    attemptResumeNow: async () => void (await watch.probe('manual')),
    isRecoveringStream,
    activeMessageId: state.activeMessageId,
    generationActivityState: state.generationActivityState,
    hasKnownActiveGeneration,
    retryState,
  };
}
