import { apiClient } from '../api-client';
import { registerRoute } from '../route';

export const POST_SANDBOX_RESET = '/sandbox-agent/reset';

export const resetSandboxRoute = registerRoute({
  method: 'post',
  path: POST_SANDBOX_RESET,
  description: 'Destroy the current sandbox; the next message creates a new one',
  responses: { 200: { description: 'Sandbox destroyed' } },
  tags: ['sandbox-agent'],
});

export const resetSandbox = async () => apiClient.post<void>(POST_SANDBOX_RESET);
