import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const GET_CHAT_SANDBOX_FILE_GRANT = '/base/{baseId}/chat/{chatId}/sandbox/files/grant';

export interface ISandboxFileGrant {
  /** The address of the sandbox's file service, without a slash at the end. */
  baseUrl: string;
  token: string;
  /** The time when the grant ends, in milliseconds since 1970. */
  expiresAt: number;
  /** The directory with the files that the user has uploaded. */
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
