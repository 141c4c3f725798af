import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const ENSURE_SANDBOX_TEST_CHAT = '/admin/sandbox/infra-test/chat';

export const ensureSandboxTestChatRoSchema = z.object({ createBase: z.boolean().optional() });
export type IEnsureSandboxTestChatRo = z.input<typeof ensureSandboxTestChatRoSchema>;

export const ensureSandboxTestChatVoSchema = z.object({
  ok: z.boolean(),
  message: z.string().optional(),
  needsBase: z.boolean().optional(),
  baseId: z.string().optional(),
  chatId: z.string().optional(),
  created: z.boolean().optional(),
});
export type IEnsureSandboxTestChatVo = z.infer<typeof ensureSandboxTestChatVoSchema>;

const description =
  'Find or create the dedicated sandbox live-test chat for the current admin (in the most recently visited project) so a real conversation can be rendered inline (admin live test step 3)';

export const ensureSandboxTestChatRoute = registerRoute({
  method: 'post',
  path: ENSURE_SANDBOX_TEST_CHAT,
  description,
  responses: { 200: jsonResponse(description, ensureSandboxTestChatVoSchema) },
  tags: ['admin', 'sandbox'],
});

export const ensureSandboxTestChat = async (body: IEnsureSandboxTestChatRo) =>
  apiClient.post<IEnsureSandboxTestChatVo>(ENSURE_SANDBOX_TEST_CHAT, body);
