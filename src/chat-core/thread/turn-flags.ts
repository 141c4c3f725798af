import type { ChatState } from './chat-state';
import { isUnfinishedReply } from './initial-resume';
import { needsVisibleRecovery } from '../messages/generation-state';
import { isTransportActive } from '../resume/probe-reason';

/** What the state of a chat means for its turn. */
export function describeTurn({ status, messages, isSearching, generationActivityState }: ChatState) {
  const last = messages.at(-1);
  const isStreaming = isTransportActive(status);
  const isRecoveringStream = !isStreaming && isSearching && last !== undefined && needsVisibleRecovery(last);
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
