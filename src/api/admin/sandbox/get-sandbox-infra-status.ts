import { z } from 'zod';

import { infraMetaStatusSchema, infraPreheatStatusSchema } from './infra-status';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_SANDBOX_INFRA_STATUS = '/admin/sandbox/infra-status';

export const sandboxInfraStatusVoSchema = z.object({
  provider: z.string(),
  configured: z.boolean(),
  infraApiUrl: z.string().nullable(),
  agentImage: z.string().nullable(),
  requiredCapabilities: z.array(z.string()),
  meta: infraMetaStatusSchema,
  preheat: infraPreheatStatusSchema,
});
export type ISandboxInfraStatusVo = z.infer<typeof sandboxInfraStatusVoSchema>;

export const getSandboxInfraStatusRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_INFRA_STATUS,
  description: 'Get sandbox infra connectivity/compatibility diagnostics (admin)',
  responses: { 200: jsonResponse('Current infra doctor status', sandboxInfraStatusVoSchema) },
  tags: ['admin', 'sandbox'],
});

export const getSandboxInfraStatus = async () => apiClient.get<ISandboxInfraStatusVo>(GET_SANDBOX_INFRA_STATUS);
