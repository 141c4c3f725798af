import type { IMediaTaskVo } from '@/api/ai-generation/media-task';

import { isGenerateImageToolPart, parseMediaTask } from './media-task';
import type { ChatUIMessage } from '../messages/chat-message';
import { isTransportActive } from '../resume/probe-reason';

/** How far the reply that is shown has come. */
export interface MediaStreamState {
  /** The status of the chat client. */
  status: 'submitted' | 'streaming' | 'ready' | 'error';
  isTurnVisiblyActive: boolean;
  visibleActiveAssistantMessageId?: string;
}

const imageCallsOf = (message?: ChatUIMessage) => message?.parts.filter(isGenerateImageToolPart) ?? [];

/** The media tasks that the messages tell of, by their id. */
export function collectMediaTaskSnapshots(messages: ChatUIMessage[]): Map<string, IMediaTaskVo> {
  const tasks = messages
    .filter(({ role }) => role === 'assistant')
    .flatMap(imageCallsOf)
    .flatMap((part) => parseMediaTask(part) ?? []);
  return new Map(tasks.map((task) => [task.id, task]));
}

/** The tasks that the live reply keeps up to date by itself. */
export function relayedTaskIds(messages: ChatUIMessage[], stream?: MediaStreamState): string[] {
  if (!stream?.isTurnVisiblyActive || !isTransportActive(stream.status)) return [];
  return imageCallsOf(messages.find(({ id }) => id === stream.visibleActiveAssistantMessageId))
    .filter(({ state }) => state === 'input-available')
    .flatMap((part) => parseMediaTask(part)?.id ?? []);
}
