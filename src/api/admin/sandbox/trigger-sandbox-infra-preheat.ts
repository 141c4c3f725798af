import { type IInfraPreheatStatus, infraPreheatStatusSchema } from './infra-status';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const TRIGGER_SANDBOX_INFRA_PREHEAT = '/admin/sandbox/infra-test/preheat';

export const triggerSandboxInfraPreheatRoute = registerRoute({
  method: 'post',
  path: TRIGGER_SANDBOX_INFRA_PREHEAT,
  description: 'Trigger an agent image preheat on the infra (admin live test step 1)',
  responses: {
    200: jsonResponse('Trigger an agent image preheat on the infra (admin live test step 1)', infraPreheatStatusSchema),
  },
  tags: ['admin', 'sandbox'],
});

export const triggerSandboxInfraPreheat = async () =>
  apiClient.post<IInfraPreheatStatus>(TRIGGER_SANDBOX_INFRA_PREHEAT);
