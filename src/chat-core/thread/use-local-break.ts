import type { ChatStatus } from 'ai';
import { useEffect, useRef } from 'react';

import { isBusyStatus } from '../live-reply';
import type { ChatThread } from './chat-thread';
import { isUnfinishedReply } from './initial-resume';
import type { ChatUIMessage } from '../messages/chat-message';
import type { GenerationActivity } from '../resume/generation-activity';

const EXAMINE_DELAY_MS = 1500;

interface ThreadState {
  status: ChatStatus;
  activity: GenerationActivity;
  last?: ChatUIMessage;
}

/** Looks into a reply that claims to run although nobody reads it any more. */
export function useLocalBreak(thread: ChatThread, { status, activity, last }: ThreadState): void {
  const isBroken = !isBusyStatus(status) && activity !== 'failed' && isUnfinishedReply(last);
  const messageId = isBroken ? last.id : undefined;
  const examined = useRef<string>(undefined);
  useEffect(() => {
    if (!messageId) examined.current = undefined;
    if (!messageId || examined.current === messageId) return undefined;
    const timer = setTimeout(() => {
      examined.current = messageId;
      thread.examineBreak(messageId).catch(() => {
        examined.current = undefined;
      });
    }, EXAMINE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [thread, messageId, status, activity, last]);
}
