import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { registerRoute } from '../../../route';
import { urlBuilder } from '../../../url';

export const OBSERVABILITY_DELETE_WORKFLOW = '/admin/observability/workflow/{workflowId}';

export const observabilityDeleteWorkflowRoute = registerRoute({
  method: 'delete',
  path: OBSERVABILITY_DELETE_WORKFLOW,
  description: 'Delete a workflow observability',
  request: { params: z.object({ workflowId: z.string() }) },
  responses: { 200: { description: 'Delete a workflow observability' } },
  tags: ['admin', 'observability'],
});

export const deleteObservabilityWorkflow = async (workflowId: string) =>
  apiClient.delete<void>(urlBuilder(OBSERVABILITY_DELETE_WORKFLOW, { workflowId }));
