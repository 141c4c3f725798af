import { useEffect } from 'react';

import { isTransportActive } from '@/chat-core/resume/probe-reason';
import { isUnfinishedReply } from '@/chat-core/thread/initial-resume';
import type { ChatThreadResult } from '@/chat-core/thread/use-chat-thread';

import type { SessionActions } from './session-actions';

/** Tells the user when a reply whose connection broke does not come back. */
export function useLostReply(actions: SessionActions, thread: ChatThreadResult): void {
  const { status, isRecoveringStream, generationActivityState, messages } = thread;
  const last = messages.at(-1);
  const isBusy = isTransportActive(status);
  // Without a time the server may not have the message: then it is given back, and there is no reply to miss.
  const isUndecided = last?.role === 'user' && !last.createdAt;
  const isUnanswered = last?.role === 'user' || isUnfinishedReply(last);
  const isSearching = isRecoveringStream || generationActivityState === 'active' || isUndecided;
  const hasFailed = generationActivityState === 'failed';
  useEffect(() => {
    if (isBusy) actions.forgetBreak();
    if (isBusy || isSearching) return undefined;
    const timer = setTimeout(() => actions.settleBreak({ hasFailed, isUnanswered }), 0);
    return () => clearTimeout(timer);
  }, [actions, isBusy, isSearching, hasFailed, isUnanswered]);
}
