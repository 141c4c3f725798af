import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const GET_CHAT_SANDBOX_FILE_GRANT = '/base/{baseId}/chat/{chatId}/sandbox/files/grant';

export interface ISandboxFileGrant {
  /** The file service of the sandbox, without a slash at its end. */
  baseUrl: string;
  token: string;
  /** In milliseconds since the epoch. */
  expiresAt: number;
  /** The directory that holds the user's uploads. */
  uploadsDir: string;
}

export const getChatSandboxFileGrantRoute = registerRoute({
  method: 'get',
  path: GET_CHAT_SANDBOX_FILE_GRANT,
  description: "Issue a grant for direct access to the files of this chat's sandbox",
  request: { params: chatParamsSchema },
  responses: { 200: { description: 'The grant' } },
  tags: ['chat'],
});

export const getChatSandboxFileGrant = async (baseId: string, chatId: string) =>
  apiClient.get<ISandboxFileGrant>(urlBuilder(GET_CHAT_SANDBOX_FILE_GRANT, { baseId, chatId }));
