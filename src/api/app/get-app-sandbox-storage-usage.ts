import { apiClient } from '../api-client';
import type { ISandboxStorageUsage } from '../chat/get-chat-sandbox-storage-usage';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';

export const GET_APP_SANDBOX_STORAGE_USAGE = '/base/{baseId}/app/{appId}/chat/sandbox/files/storage-usage';

export const getAppSandboxStorageUsageRoute = registerRoute({
  method: 'get',
  path: GET_APP_SANDBOX_STORAGE_USAGE,
  description: 'Get whole-sandbox storage usage (uploads + outputs) for the app sandbox meter',
  request: { params: appParamsSchema },
  responses: { 200: { description: 'Sandbox storage usage' } },
  tags: ['app'],
});

export const getAppSandboxStorageUsage = async (baseId: string, appId: string) =>
  apiClient.get<ISandboxStorageUsage>(urlBuilder(GET_APP_SANDBOX_STORAGE_USAGE, { baseId, appId }));
