import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { chatParamsSchema } from './chat-params';

export const UPDATE_TOOL_OUTPUT = '/base/{baseId}/chat/{chatId}/tool-output';

export const updateToolOutputRoSchema = z.object({
  toolCallId: z.string().min(1),
  output: z.unknown().optional().meta({ description: "The tool part's new output" }),
  updatedInput: z
    .record(z.string(), z.unknown())
    .optional()
    .meta({ description: 'The input to put into the tool part' }),
  gateId: z.string().min(1).optional().meta({ description: 'The request to the user that this answer resolves' }),
});
export type IUpdateToolOutputRo = z.infer<typeof updateToolOutputRoSchema>;

export const updateToolOutputRoute = registerRoute({
  method: 'patch',
  path: UPDATE_TOOL_OUTPUT,
  description: 'Update the output of a tool part within a chat message',
  request: { params: chatParamsSchema, body: jsonBody(updateToolOutputRoSchema) },
  responses: { 200: { description: 'Tool output updated' } },
  tags: ['chat'],
});

export const updateToolOutput = async (baseId: string, chatId: string, body: IUpdateToolOutputRo) =>
  apiClient.patch<void>(urlBuilder(UPDATE_TOOL_OUTPUT, { baseId, chatId }), body);
