import { actionParamsSchema } from './action-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_WORKFLOW_ACTION = '/base/{baseId}/workflow/{workflowId}/action/{actionId}';

export const deleteWorkflowActionRoute = registerRoute({
  method: 'delete',
  path: DELETE_WORKFLOW_ACTION,
  title: 'Delete project workflow action',
  description: 'delete a automation workflow action',
  request: { params: actionParamsSchema },
  responses: { 200: { description: 'Successful deleted' } },
  tags: ['automation'],
});

export const deleteWorkflowAction = async (baseId: string, workflowId: string, actionId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_WORKFLOW_ACTION, { baseId, workflowId, actionId }));
