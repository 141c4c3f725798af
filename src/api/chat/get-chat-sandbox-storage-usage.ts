import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const GET_CHAT_SANDBOX_STORAGE_USAGE = '/base/{baseId}/chat/{chatId}/sandbox/files/storage-usage';

/** All sizes are in bytes. */
export interface ISandboxStorageUsage {
  storageUsedBytes: number;
  storageMaxBytes: number;
  uploadsSize: number;
  outputsSize: number;
}

export const getChatSandboxStorageUsageRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_SANDBOX_STORAGE_USAGE,
  description: "Get how much the whole sandbox of the chat stores, the user's uploads and the agent's outputs",
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'The storage usage' } },
  tags: ['chat'],
});

export const getChatSandboxStorageUsage = async (baseId: string, chatId: string) =>
  apiClient.get<ISandboxStorageUsage>(urlBuilder(GET_CHAT_SANDBOX_STORAGE_USAGE, { baseId, chatId }));
