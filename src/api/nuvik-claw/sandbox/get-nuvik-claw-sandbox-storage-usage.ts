import { apiClient } from '../../api-client';
import type { ISandboxStorageUsage } from '../../chat/get-chat-sandbox-storage-usage';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { botParamsSchema } from '../bot-params';

export const GET_NUVIK_CLAW_SANDBOX_STORAGE_USAGE = '/space/{spaceId}/claw/{botId}/sandbox/files/storage-usage';

export const getNuvikClawSandboxStorageUsageRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_SANDBOX_STORAGE_USAGE,
  description: "Get whole-sandbox storage usage (uploads + outputs) for the bot's sandbox meter",
  request: { params: botParamsSchema },
  responses: { 200: { description: 'Sandbox storage usage' } },
  tags: ['nuvikclaw'],
});

export const getNuvikClawSandboxStorageUsage = async (spaceId: string, botId: string) =>
  apiClient.get<ISandboxStorageUsage>(urlBuilder(GET_NUVIK_CLAW_SANDBOX_STORAGE_USAGE, { spaceId, botId }));
