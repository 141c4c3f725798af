import type { ChatUIMessage } from './chat-message';
import { metadataOf, modelIdOf } from './metadata';

export type MessageFeedback = NonNullable<ChatUIMessage['feedback']>['type'];

export interface AssistantMeta {
  model?: string;
  seconds?: number;
  credit?: number;
  feedback: MessageFeedback;
}

const numberOrNone = (value: unknown) => (typeof value === 'number' ? value : undefined);

export function getAssistantMeta(message: ChatUIMessage): AssistantMeta {
  const { selectedModel, timeCost, usage } = metadataOf(message);
  return {
    model: modelIdOf(selectedModel),
    seconds: typeof timeCost === 'number' ? timeCost / 1000 : undefined,
    credit: numberOrNone(usage?.credit),
    feedback: message.feedback?.type ?? null,
  };
}
