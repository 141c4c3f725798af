import type { ChatState } from './chat-state';
import { isUnfinishedReply } from './initial-resume';
import type { ChatUIMessage } from '../messages/chat-message';
import { needsVisibleRecovery } from '../messages/generation-state';
import { isTransportActive } from '../resume/probe-reason';

/** The reply stops in the middle, or shows nothing yet: the beginning of a step is nothing to see. */
const isVisiblyBroken = (reply: ChatUIMessage) =>
  needsVisibleRecovery(reply) || reply.parts.every(({ type }) => type === 'step-start');

/** What the state of a chat means for its turn. */
export function describeTurn({ status, messages, isSearching, generationActivityState }: ChatState) {
  const last = messages.at(-1);
  const isStreaming = isTransportActive(status);
  const isRecoveringStream = !isStreaming && isSearching && isUnfinishedReply(last) && isVisiblyBroken(last);
  const hasKnownActiveGeneration = isStreaming || generationActivityState === 'active';
  const isTurnBusy = hasKnownActiveGeneration || isRecoveringStream;
  const hasEnded = generationActivityState === 'completed' || generationActivityState === 'failed';
  return {
    isRecoveringStream,
    hasKnownActiveGeneration,
    isTurnBusy,
    isTurnVisiblyActive: isStreaming || isRecoveringStream || (isTurnBusy && isUnfinishedReply(last)),
    activity: hasEnded ? generationActivityState : isTurnBusy ? ('running' as const) : ('idle' as const),
  };
}
