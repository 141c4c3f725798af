import { z } from 'zod';

import { apiClient } from '../api-client';
import { clientHeaders, mergeHeaders, requestStream } from '../event-stream';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

/** This path has "/api" in it, because it is put behind the origin of the server. */
export const AI_GENERATE_STREAM = '/api/{baseId}/ai/generate-stream';

export enum Task {
  Coding = 'coding',
  Embedding = 'embedding',
  Translation = 'translation',
}

export const aiGenerateRoSchema = z.object({
  prompt: z.string(),
  task: z
    .enum(Task)
    .optional()
    .meta({ description: 'Quick model selection via predefined task type', example: 'coding' }),
  modelKey: z
    .string()
    .optional()
    .meta({ description: 'Specify an exact model configuration to use', example: 'openai@gpt-4o@custom-name' }),
  reasoningEffort: z.enum(['none', 'low', 'medium', 'high']).optional().meta({
    description:
      "Reasoning effort forwarded to the provider. 'none' suppresses hidden thinking tokens entirely — for latency-critical structured output, thinking time is time-to-first-token.",
  }),
});
export type IAIGenerateRo = z.infer<typeof aiGenerateRoSchema>;

export const aiGenerateVoSchema = z.object({ result: z.string() });
export type IAIGenerateVo = z.infer<typeof aiGenerateVoSchema>;

export const aiGenerateRoute = registerRoute({
  method: 'post',
  path: AI_GENERATE_STREAM,
  description: 'Generate ai stream',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(aiGenerateRoSchema) },
  responses: { 201: jsonResponse('Returns ai generate stream.', aiGenerateVoSchema) },
  tags: ['ai'],
});

/**
 * Gives the response as it begins, whatever its status: the caller checks it, and reads the body while it streams in.
 */
export async function aiGenerateStream(baseId: string, body: IAIGenerateRo, signal?: AbortSignal): Promise<Response> {
  const origin = (apiClient.defaults.baseURL ?? '').replace(/\/api$/, '');
  return requestStream(origin + urlBuilder(AI_GENERATE_STREAM, { baseId }), {
    method: 'POST',
    headers: mergeHeaders([...clientHeaders('post'), { 'Content-Type': 'application/json' }]),
    body: JSON.stringify(body),
    signal,
  });
}
