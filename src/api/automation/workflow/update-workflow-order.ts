import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { type IUpdateOrderRo, updateOrderRoSchema } from '../../update-order';
import { urlBuilder } from '../../url';

export const UPDATE_WORKFLOW_ORDER = '/base/{baseId}/workflow/{workflowId}/order';

export const updateWorkflowOrderRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW_ORDER,
  title: 'Put project workflow order',
  description: 'Update workflow order',
  request: { params: workflowParamsSchema, body: jsonBody(updateOrderRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['automation'],
});

export const updateWorkflowOrder = async (baseId: string, workflowId: string, body: IUpdateOrderRo) =>
  apiClient.put<void>(urlBuilder(UPDATE_WORKFLOW_ORDER, { baseId, workflowId }), body);
