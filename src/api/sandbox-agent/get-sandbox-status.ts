import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const GET_SANDBOX_STATUS = '/sandbox-agent/status';

export const sandboxStatusSchema = z.object({
  active: z.boolean().meta({ description: 'The user has a live session' }),
  createdAt: z.string().nullable().meta({ description: 'When the session was created' }),
  rotationThresholdMs: z.number(),
  executingCount: z.number(),
});
export type ISandboxStatus = z.infer<typeof sandboxStatusSchema>;

export const getSandboxStatusRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_STATUS,
  description: "Get the signed-in user's current sandbox session",
  responses: { 200: jsonResponse('The session', sandboxStatusSchema) },
  tags: ['sandbox-agent'],
});

export const getSandboxStatus = async () => apiClient.get<ISandboxStatus>(GET_SANDBOX_STATUS);
