import { z } from 'zod';

import { effortLevelSchema } from '../ai/effort-level';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { sandboxAgentModelSchema } from './sandbox-agent-model';

export const GET_SANDBOX_AGENT_CONFIG = '/sandbox-agent/config';

export const SANDBOX_UNAVAILABLE_REASONS = ['not_configured', 'maintenance'] as const;

export const sandboxAvailabilitySchema = z.object({
  available: z.boolean(),
  reason: z.enum(SANDBOX_UNAVAILABLE_REASONS).optional(),
  message: z.string().optional().meta({ description: 'A text to show about it' }),
});
export type ISandboxAvailability = z.infer<typeof sandboxAvailabilitySchema>;

export const sandboxAgentPublicConfigSchema = z.object({
  enabled: z.boolean(),
  defaultEffort: effortLevelSchema,
  models: z.record(z.string(), z.array(sandboxAgentModelSchema)).meta({ description: 'By the runtime of the agent' }),
  newSessionAgent: z.literal('pi').optional().meta({ description: 'The runtime that new chats run on' }),
  availability: sandboxAvailabilitySchema
    .optional()
    .meta({ description: 'Whether a sandbox can be started now; it can when left out' }),
});
export type ISandboxAgentPublicConfig = z.infer<typeof sandboxAgentPublicConfigSchema>;

export const getSandboxAgentConfigRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_AGENT_CONFIG,
  description: 'Get the public configuration of the sandbox agent',
  responses: { 200: jsonResponse('The configuration', sandboxAgentPublicConfigSchema) },
  tags: ['sandbox-agent'],
});

export const getSandboxAgentConfig = async () => apiClient.get<ISandboxAgentPublicConfig>(GET_SANDBOX_AGENT_CONFIG);
