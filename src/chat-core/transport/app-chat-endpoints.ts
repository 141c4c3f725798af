import { APP_CHAT, APP_CHAT_STREAM } from '@/api/app/app-chat';
import { deleteQueuedAppChatMessage } from '@/api/app/delete-queued-app-chat-message';
import { getAppChatGenerationStatus } from '@/api/app/get-app-chat-generation-status';
import { getAppSandboxFileGrant } from '@/api/app/get-app-sandbox-file-grant';
import { getAppSandboxStorageUsage } from '@/api/app/get-app-sandbox-storage-usage';
import { resumeAppChatQueue } from '@/api/app/resume-app-chat-queue';
import { steerAppChat } from '@/api/app/steer-app-chat';
import { stopAppChat } from '@/api/app/stop-app-chat';
import { updateAppToolOutput } from '@/api/app/update-app-tool-output';
import { chatApiUrl } from '@/api/chat/chat-stream';

import type { ChatEndpoints } from './chat-endpoints';
import { createChatTransport, type ChatTransportOptions } from './chat-transport';
import { postSendDoor } from './send-door';
import { storedMessagesOf } from './stored-messages';

/** The chat that builds an app. All but its stored messages is reached by the id of the app. */
export function createAppChatEndpoints(
  baseId: string,
  appId: string,
  chatId: string,
  transport?: ChatTransportOptions,
): ChatEndpoints {
  // The address is made with each request: an id from a link may be invalid, and then the request fails, and not the screen.
  const sendUrl = () => chatApiUrl(APP_CHAT, { baseId, appId });
  const streamUrl = () => chatApiUrl(APP_CHAT_STREAM, { baseId, appId });
  return {
    key: `app:${baseId}:${appId}:${chatId}`,
    baseId,
    chatId,
    ...storedMessagesOf(baseId, chatId),
    createTransport: () => createChatTransport(sendUrl(), streamUrl(), transport),
    probeStatus: async ({ streamInstanceId, signal } = {}) =>
      (await getAppChatGenerationStatus(baseId, appId, streamInstanceId, { signal })).data,
    stop: () => stopAppChat(baseId, appId),
    enqueue: async (message, body, signal) => postSendDoor(sendUrl(), appId, message, { body, transport, signal }),
    steer: async ({ id }) => (await steerAppChat(baseId, appId, { queuedMessageId: id })).data?.accepted === true,
    removeQueued: (messageId) => deleteQueuedAppChatMessage(baseId, appId, messageId),
    resumeQueue: () => resumeAppChatQueue(baseId, appId),
    fileGrant: async () => (await getAppSandboxFileGrant(baseId, appId)).data,
    storageUsage: async () => (await getAppSandboxStorageUsage(baseId, appId)).data,
    submitToolOutput: (payload) => updateAppToolOutput(baseId, appId, payload),
  };
}
