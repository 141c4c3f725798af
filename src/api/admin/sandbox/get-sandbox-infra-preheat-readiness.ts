import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_SANDBOX_INFRA_PREHEAT_READINESS = '/admin/sandbox/infra-test/preheat-readiness';

export const infraPreheatReadinessVoSchema = z.object({
  state: z.enum(['pending', 'ready', 'failed', 'unknown']),
  message: z.string().optional(),
  image: z.string().optional(),
  desiredNodes: z.number().optional(),
  readyNodes: z.number().optional(),
  failedNodes: z.number().optional(),
});
export type IInfraPreheatReadinessVo = z.infer<typeof infraPreheatReadinessVoSchema>;

export const getSandboxInfraPreheatReadinessRoute = registerRoute({
  method: 'get',
  path: GET_SANDBOX_INFRA_PREHEAT_READINESS,
  description: 'Poll agent image preheat readiness on the infra (admin live test step 2)',
  responses: {
    200: jsonResponse(
      'Poll agent image preheat readiness on the infra (admin live test step 2)',
      infraPreheatReadinessVoSchema,
    ),
  },
  tags: ['admin', 'sandbox'],
});

export const getSandboxInfraPreheatReadiness = async () =>
  apiClient.get<IInfraPreheatReadinessVo>(GET_SANDBOX_INFRA_PREHEAT_READINESS);
