import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_WORKFLOW = '/base/{baseId}/workflow/{workflowId}';

export const deleteWorkflowRoute = registerRoute({
  method: 'delete',
  path: DELETE_WORKFLOW,
  title: 'Delete project workflow',
  description: 'delete a automation workflow',
  request: { params: workflowParamsSchema },
  responses: { 200: { description: 'Successful deleted' } },
  tags: ['automation'],
});

export const deleteWorkflow = async (baseId: string, workflowId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_WORKFLOW, { baseId, workflowId }));
