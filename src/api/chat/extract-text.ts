import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const CHAT_TEXT_EXTRACT = '/base/{baseId}/chat/text-extract';

export const chatTextExtractRoSchema = z.object({
  attachments: z
    .array(
      z.object({
        token: z.string(),
        name: z.string().optional(),
        mimetype: z.string(),
        size: z.number().optional(),
        path: z.string().optional(),
        presignedUrl: z.string().optional(),
      }),
    )
    .min(1),
});
export type IChatTextExtractRo = z.infer<typeof chatTextExtractRoSchema>;

export const chatTextExtractVoSchema = z.object({
  success: z.boolean(),
  extractedFiles: z
    .array(
      z.object({
        token: z.string(),
        name: z.string().optional(),
        content: z.string().meta({ description: 'The extracted text' }),
        charCount: z.number(),
        truncated: z.boolean().meta({ description: 'The text was cut' }),
        isPreview: z.boolean().optional(),
      }),
    )
    .optional(),
  totalCharacters: z.number().optional(),
  truncatedFiles: z.number().optional().meta({ description: 'How many files were cut' }),
  message: z.string().optional(),
  error: z.string().optional(),
});
export type IChatTextExtractVo = z.infer<typeof chatTextExtractVoSchema>;

export const chatTextExtractRoute = registerRoute({
  method: 'post',
  path: CHAT_TEXT_EXTRACT,
  title: 'Extract text',
  description: 'Extract the text content of uploaded attachments',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(chatTextExtractRoSchema) },
  responses: { 200: jsonResponse('The text of each file', chatTextExtractVoSchema) },
  tags: ['chat'],
});

export const chatTextExtract = async (baseId: string, body: IChatTextExtractRo) =>
  apiClient.post<IChatTextExtractVo>(urlBuilder(CHAT_TEXT_EXTRACT, { baseId }), body);
