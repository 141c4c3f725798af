import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { type IUpdateWorkflowNodeRo, updateWorkflowNodeRoSchema } from '../node';
import { type IWorkflowActionVo, workflowActionVoSchema } from './action';
import { actionParamsSchema } from './action-params';

export const UPDATE_WORKFLOW_ACTION = '/base/{baseId}/workflow/{workflowId}/action/{actionId}';

export const updateWorkflowActionRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW_ACTION,
  title: 'Put project workflow action',
  description: 'update a automation workflow action',
  request: { params: actionParamsSchema, body: jsonBody(updateWorkflowNodeRoSchema) },
  responses: { 200: jsonResponse('Successful updated', workflowActionVoSchema) },
  tags: ['automation'],
});

export const updateWorkflowAction = async (
  baseId: string,
  workflowId: string,
  actionId: string,
  body: IUpdateWorkflowNodeRo,
) => apiClient.put<IWorkflowActionVo>(urlBuilder(UPDATE_WORKFLOW_ACTION, { baseId, workflowId, actionId }), body);
