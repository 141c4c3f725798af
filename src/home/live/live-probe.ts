import { getAppChatGenerationStatus } from '@/api/app/get-app-chat-generation-status';
import type { IChatGenerationDurableState } from '@/api/chat/generation-state';
import { getChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { limitFanOut } from '@/shell/queries/limiter';

/** A chat to ask the server about. */
export interface ProbeEntry {
  baseId: string;
  chatId: string;
  /** The app that the chat builds, if it builds one. */
  appId?: string;
  name: string;
}

/** What the server said of the latest turn of a chat when it was asked. */
export interface LiveProbe {
  chatId: string;
  state: IChatGenerationDurableState;
  /** The agent cannot go on without the user. */
  waiting: boolean;
  /** The reply of the turn. */
  messageId?: string;
  updatedAt?: string;
}

async function readStatus({ baseId, chatId, appId }: ProbeEntry, signal?: AbortSignal) {
  const answer = appId
    ? await getAppChatGenerationStatus(baseId, appId, undefined, { signal })
    : await getChatGenerationStatus(baseId, chatId, undefined, { signal });
  return answer.data;
}

export async function probeChat(entry: ProbeEntry, signal?: AbortSignal): Promise<LiveProbe> {
  const status = await limitFanOut(() => readStatus(entry, signal));
  const { generationState: state, waitingOnUser, messageId, updatedAt } = status;
  return { chatId: entry.chatId, state, waiting: waitingOnUser === true, messageId, updatedAt };
}
