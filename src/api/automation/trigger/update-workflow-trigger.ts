import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { type IUpdateWorkflowNodeRo, updateWorkflowNodeRoSchema } from '../node';
import { type IWorkflowTriggerVo, workflowTriggerVoSchema } from './trigger';
import { triggerParamsSchema } from './trigger-params';

export const UPDATE_WORKFLOW_TRIGGER = '/base/{baseId}/workflow/{workflowId}/trigger/{triggerId}';

export const updateWorkflowTriggerRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW_TRIGGER,
  title: 'Put project workflow trigger',
  description: 'update a automation workflow trigger',
  request: { params: triggerParamsSchema, body: jsonBody(updateWorkflowNodeRoSchema) },
  responses: { 200: jsonResponse('Successful updated', workflowTriggerVoSchema) },
  tags: ['automation'],
});

export const updateWorkflowTrigger = async (
  baseId: string,
  workflowId: string,
  triggerId: string,
  body: IUpdateWorkflowNodeRo,
) => apiClient.put<IWorkflowTriggerVo>(urlBuilder(UPDATE_WORKFLOW_TRIGGER, { baseId, workflowId, triggerId }), body);
