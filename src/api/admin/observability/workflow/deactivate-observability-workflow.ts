import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

export const OBSERVABILITY_DEACTIVATE_WORKFLOW = '/admin/observability/workflow/{workflowId}/deactivate';

export const observabilityDeactivateWorkflowRoute = registerRoute({
  method: 'post',
  path: OBSERVABILITY_DEACTIVATE_WORKFLOW,
  description: 'Deactivate a workflow observability',
  request: { params: z.object({ workflowId: z.string() }) },
  responses: { 200: { description: 'Deactivate a workflow observability' } },
  tags: ['admin', 'observability'],
});

export const deactivateObservabilityWorkflow = async (workflowId: string) =>
  apiClient.post<void>(urlBuilder(OBSERVABILITY_DEACTIVATE_WORKFLOW, { workflowId }));
