import type { ChatStatus } from 'ai';
import { useEffect, useEffectEvent } from 'react';

import { isUnfinishedReply } from './initial-resume';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import type { StreamBinding } from '../messages/data-parts';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { getPartState, isToolPart } from '../messages/tool-part';
import type { ChatResume } from '../resume/use-chat-resume-controller';

const QUIET_MS = 1000;

interface ThreadState {
  chatId: string;
  status: ChatStatus;
  messages: ChatUIMessage[];
  resume: ChatResume;
  isTurnBusy: boolean;
  isTurnVisiblyActive: boolean;
  getBinding: () => StreamBinding | undefined;
}

const describePart = (part: ChatPart) => ({
  type: part.type,
  ...(isToolPart(part) ? getPartState(part) : { state: 'state' in part ? part.state : undefined }),
});

function describeMessage(message: ChatUIMessage) {
  const { id, role, parts } = message;
  const lastPart = parts.at(-1);
  return {
    id,
    role,
    partCount: parts.length,
    generationStatus: metadataOf(message).generation?.status,
    isActiveGeneration: isUnfinishedReply(message),
    isFinalizedGeneration: isFinalizedGenerationMessage(message),
    ...(lastPart && { lastPart: describePart(lastPart) }),
  };
}

/** Writes down, for developers, where the thread stands each time that it comes to rest. */
export function useStateSnapshot(isOn: boolean, state: ThreadState): void {
  const { chatId, status, messages, resume, isTurnBusy, isTurnVisiblyActive } = state;
  const { activeMessageId, generationActivityState, hasKnownActiveGeneration, isRecoveringStream } = resume;
  const last = messages.at(-1);
  const write = useEffectEvent(() =>
    console.info('[chat-core] state_snapshot', {
      chatId,
      sdkStatus: status,
      controllerState: generationActivityState,
      isTurnBusy,
      isTurnVisiblyActive,
      hasKnownActiveGeneration,
      isRecoveringStream,
      activeMessageId,
      streamBinding: state.getBinding(),
      messageCount: messages.length,
      ...(last && { lastMessage: describeMessage(last) }),
    }),
  );
  useEffect(() => {
    if (!isOn) return undefined;
    const timer = setTimeout(write, QUIET_MS);
    return () => clearTimeout(timer);
  }, [
    isOn,
    chatId,
    status,
    generationActivityState,
    isTurnBusy,
    isTurnVisiblyActive,
    hasKnownActiveGeneration,
    isRecoveringStream,
    activeMessageId,
    messages.length,
    last,
  ]);
}
