import type { ChatThread } from './chat-thread';
import { isUnfinishedReply } from './initial-resume';
import { describeTurn } from './turn-flags';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { getPartState, isToolPart } from '../messages/tool-part';
import type { Unsubscribe } from '../transport/chat-platform';

const QUIET_MS = 1000;

/** What a tool was given and what it found stays out of the log. */
function describePart(part: ChatPart) {
  const { state, isComplete, hasError, isAborted } = getPartState(part) ?? {};
  return { type: part.type, state, ...(isToolPart(part) && { isComplete, hasError, isAborted }) };
}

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
export function logSnapshots(thread: ChatThread): Unsubscribe {
  const { chatId, chat } = thread;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const write = () => {
    const { messages, status, generationActivityState, activeMessageId } = chat.now;
    const { activity, ...turn } = describeTurn(chat.now);
    const last = messages.at(-1);
    console.info('[chat-core] state_snapshot', {
      chatId,
      sdkStatus: status,
      controllerState: generationActivityState,
      ...turn,
      activeMessageId,
      streamBinding: thread.reader.binding,
      messageCount: messages.length,
      ...(last && { lastMessage: describeMessage(last) }),
    });
  };
  const plan = () => {
    clearTimeout(timer);
    timer = setTimeout(write, QUIET_MS);
  };
  const unsubscribe = chat.store.subscribe(plan);
  plan();
  return () => {
    clearTimeout(timer);
    unsubscribe();
  };
}
