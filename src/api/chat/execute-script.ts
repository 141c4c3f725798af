import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CHAT_EXECUTE_SCRIPT = '/base/{baseId}/chat/execute-script';

const anyRecord = z.record(z.string(), z.unknown());

export const chatExecuteScriptRoSchema = z.object({
  code: z.string(),
  input: anyRecord.optional(),
  integrationIds: z
    .array(z.string())
    .optional()
    .meta({ description: "The integrations to offer in the script's context" }),
  dependencies: z
    .array(z.object({ name: z.string(), version: z.string() }))
    .optional()
    .meta({ description: 'The packages to install before the script runs' }),
});
export type IChatExecuteScriptRo = z.infer<typeof chatExecuteScriptRoSchema>;

export const chatExecuteScriptVoSchema = z.object({
  success: z.boolean(),
  result: anyRecord.optional(),
  logs: z.object({ stdout: z.string(), stderr: z.string() }).optional(),
  executionTime: z.number().optional(),
  error: z.string().optional(),
});
export type IChatExecuteScriptVo = z.infer<typeof chatExecuteScriptVoSchema>;

export const chatExecuteScriptRoute = registerRoute({
  method: 'post',
  path: CHAT_EXECUTE_SCRIPT,
  title: 'Execute script',
  description: 'Run a script in the sandbox for chat tools',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(chatExecuteScriptRoSchema) },
  responses: { 200: jsonResponse('What the script gave', chatExecuteScriptVoSchema) },
  tags: ['chat'],
});

export const chatExecuteScript = async (baseId: string, body: IChatExecuteScriptRo) =>
  apiClient.post<IChatExecuteScriptVo>(urlBuilder(CHAT_EXECUTE_SCRIPT, { baseId }), body);
