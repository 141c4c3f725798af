import { type IWorkflowRo, workflowRoSchema } from './workflow-body';
import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const UPDATE_WORKFLOW = '/base/{baseId}/workflow/{workflowId}';

export const updateWorkflowRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW,
  title: 'Put project workflow',
  description: 'update a automation workflow',
  request: { params: workflowParamsSchema, body: jsonBody(workflowRoSchema) },
  responses: { 200: { description: 'Successful updated' } },
  tags: ['automation'],
});

export const updateWorkflow = async (baseId: string, workflowId: string, body: IWorkflowRo) =>
  apiClient.put<void>(urlBuilder(UPDATE_WORKFLOW, { baseId, workflowId }), body);
