import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const PERMANENT_DELETE_WORKFLOW = '/base/{baseId}/workflow/{workflowId}/permanent';

export const PermanentDeleteWorkflowRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_WORKFLOW,
  summary: 'Permanently delete workflow',
  description: 'Permanently delete a workflow and all its data. This action cannot be undone.',
  request: { params: workflowParamsSchema },
  responses: { 200: { description: 'Workflow permanently deleted.' } },
  tags: ['automation'],
});

export const permanentDeleteWorkflow = async (baseId: string, workflowId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_WORKFLOW, { baseId, workflowId }));
