import type { ChatTransport } from 'ai';
import type { AxiosResponse } from 'axios';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';
import type { ISandboxFileGrant } from '@/api/chat/get-chat-sandbox-file-grant';
import type { ISandboxStorageUsage } from '@/api/chat/get-chat-sandbox-storage-usage';
import type { QueueAck } from '@/api/chat/queue-ack';
import type { IUpdateMessageFeedbackRo } from '@/api/chat/update-message-feedback';
import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';

import type { ChatUIMessage } from '../messages/chat-message';

/** A user message on its way to the server. */
export interface DoorMessage {
  id?: string;
  parts: ChatUIMessage['parts'];
}

/** What the server did with a message that was posted while a reply may have been running. */
export type SendDoorResult = { steered: boolean } | { queued: QueueAck } | { streamStarted: true };

/** All that the engine asks of the server for one chat. Every member rejects with the failure of its call. */
export interface ChatEndpoints {
  /** "base:" or "app:", then the ids of the base, of the app where there is one, and of the chat. */
  key: string;
  baseId: string;
  chatId: string;
  createTransport: () => ChatTransport<ChatUIMessage>;
  messages: (
    query: { limit: number; before?: string },
    options?: { signal?: AbortSignal },
  ) => Promise<IChatMessagesPage>;
  probeStatus: (options?: { streamInstanceId?: string; signal?: AbortSignal }) => Promise<IChatGenerationStatus>;
  stop: () => Promise<AxiosResponse>;
  /** The signal ends the request, once nobody waits for its answer any more. */
  enqueue: (message: DoorMessage, body?: Record<string, unknown>, signal?: AbortSignal) => Promise<SendDoorResult>;
  /** Folds a queued message into the running reply; true when the server took it. */
  steer: (message: DoorMessage & { id: string }) => Promise<boolean>;
  removeQueued: (messageId: string) => Promise<AxiosResponse>;
  resumeQueue: () => Promise<AxiosResponse>;
  fileGrant: () => Promise<ISandboxFileGrant>;
  storageUsage: () => Promise<ISandboxStorageUsage>;
  submitToolOutput: (payload: IUpdateToolOutputRo) => Promise<AxiosResponse>;
  feedback: (messageId: string, type: IUpdateMessageFeedbackRo['type'], comment?: string) => Promise<AxiosResponse>;
  clearMessages: () => Promise<AxiosResponse>;
}
