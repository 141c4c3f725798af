import { apiClient } from '../api-client';
import type { ISandboxFileGrant } from '../chat/get-chat-sandbox-file-grant';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { appParamsSchema } from './app-params';

export const GET_APP_SANDBOX_FILE_GRANT = '/base/{baseId}/app/{appId}/chat/sandbox/files/grant';

export const getAppSandboxFileGrantRoute = registerRoute({
  method: 'get',
  path: GET_APP_SANDBOX_FILE_GRANT,
  description: 'Issue a scoped grant (base URL + token) for direct access to the app sandbox files',
  request: { params: appParamsSchema },
  responses: { 200: { description: 'Sandbox file access grant' } },
  tags: ['app'],
});

export const getAppSandboxFileGrant = async (baseId: string, appId: string) =>
  apiClient.get<ISandboxFileGrant>(urlBuilder(GET_APP_SANDBOX_FILE_GRANT, { baseId, appId }));
