import type { ChatPart, ChatUIMessage } from './chat-message';
import { isRunningGeneration } from './generation-state';

const MESSAGE_STAGES = ['initializing', 'thinking', 'working', 'committing', 'recovering'] as const;
/** What a running reply is at. */
export type MessageStage = (typeof MESSAGE_STAGES)[number];

function partStage(part: ChatPart): MessageStage | undefined {
  if (part.type === 'step-start') return undefined;
  if (part.type === 'data-appBuilderStage') return MESSAGE_STAGES.find((stage) => stage === part.data?.stage);
  return part.type === 'reasoning' && part.state !== 'done' ? 'thinking' : 'working';
}

export function messageStage(message: ChatUIMessage): MessageStage {
  const last = message.parts.findLast(partStage);
  if (last) return partStage(last)!;
  return isRunningGeneration(message) ? 'thinking' : 'initializing';
}
