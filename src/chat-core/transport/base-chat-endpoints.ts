import { CHAT_SEND, CHAT_STREAM, chatApiUrl } from '@/api/chat/chat-stream';
import { deleteQueuedChatMessage } from '@/api/chat/delete-queued-chat-message';
import { getChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { getChatSandboxFileGrant } from '@/api/chat/get-chat-sandbox-file-grant';
import { getChatSandboxStorageUsage } from '@/api/chat/get-chat-sandbox-storage-usage';
import { resumeChatQueue } from '@/api/chat/resume-chat-queue';
import { stopChatStream } from '@/api/chat/stop-chat-stream';
import { updateToolOutput } from '@/api/chat/update-tool-output';

import type { ChatEndpoints } from './chat-endpoints';
import { createChatTransport, type ChatTransportOptions } from './chat-transport';
import { postSendDoor } from './send-door';
import { storedMessagesOf } from './stored-messages';

/** The key by which a host tells its chats apart. */
export const baseChatKey = (baseId: string, chatId: string) => `base:${baseId}:${chatId}`;

export function createBaseChatEndpoints(
  baseId: string,
  chatId: string,
  transport?: ChatTransportOptions,
): ChatEndpoints {
  // The address is made with each request: an id from a link may be invalid, and then the request fails, and not the screen.
  const sendUrl = () => chatApiUrl(CHAT_SEND, { baseId, chatId });
  const streamUrl = () => chatApiUrl(CHAT_STREAM, { baseId, chatId });
  return {
    key: baseChatKey(baseId, chatId),
    baseId,
    chatId,
    ...storedMessagesOf(baseId, chatId),
    createTransport: () => createChatTransport(sendUrl(), streamUrl(), transport),
    probeStatus: async ({ streamInstanceId, signal } = {}) =>
      (await getChatGenerationStatus(baseId, chatId, streamInstanceId, { signal })).data,
    stop: () => stopChatStream(baseId, chatId),
    enqueue: async (message, body, signal) => postSendDoor(sendUrl(), chatId, message, { body, transport, signal }),
    steer: async (message) => {
      const result = await postSendDoor(sendUrl(), chatId, message, { sendMode: 'steer', transport });
      return 'steered' in result && result.steered;
    },
    removeQueued: (messageId) => deleteQueuedChatMessage(baseId, chatId, messageId),
    resumeQueue: () => resumeChatQueue(baseId, chatId),
    fileGrant: async () => (await getChatSandboxFileGrant(baseId, chatId)).data,
    storageUsage: async () => (await getChatSandboxStorageUsage(baseId, chatId)).data,
    submitToolOutput: (payload) => updateToolOutput(baseId, chatId, payload),
  };
}
