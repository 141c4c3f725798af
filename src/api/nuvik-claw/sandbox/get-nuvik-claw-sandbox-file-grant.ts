import { apiClient } from '../../api-client';
import type { ISandboxFileGrant } from '../../chat/get-chat-sandbox-file-grant';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { botParamsSchema } from '../bot-params';

export const GET_NUVIK_CLAW_SANDBOX_FILE_GRANT = '/space/{spaceId}/claw/{botId}/sandbox/files/grant';

export const getNuvikClawSandboxFileGrantRoute = registerRoute({
  method: 'get',
  path: GET_NUVIK_CLAW_SANDBOX_FILE_GRANT,
  description: "Issue a scoped grant (base URL + token) for direct access to the bot's sandbox files",
  request: { params: botParamsSchema },
  responses: { 200: { description: 'Sandbox file access grant' } },
  tags: ['nuvikclaw'],
});

export const getNuvikClawSandboxFileGrant = async (spaceId: string, botId: string) =>
  apiClient.get<ISandboxFileGrant>(urlBuilder(GET_NUVIK_CLAW_SANDBOX_FILE_GRANT, { spaceId, botId }));
