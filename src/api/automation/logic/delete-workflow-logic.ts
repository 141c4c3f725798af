import { logicParamsSchema } from './logic-params';
import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DELETE_WORKFLOW_LOGIC = '/base/{baseId}/workflow/{workflowId}/logic/{logicId}';

export const deleteWorkflowLogicRoute = registerRoute({
  method: 'delete',
  path: DELETE_WORKFLOW_LOGIC,
  title: 'Delete project workflow logic',
  description: 'delete a automation workflow logic',
  request: { params: logicParamsSchema },
  responses: { 200: { description: 'Successful deleted' } },
  tags: ['automation'],
});

export const deleteWorkflowLogic = async (baseId: string, workflowId: string, logicId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_WORKFLOW_LOGIC, { baseId, workflowId, logicId }));
