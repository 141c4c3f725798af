import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { type IUpdateWorkflowNodeRo, updateWorkflowNodeRoSchema } from '../node';
import { type IWorkflowLogicVo, workflowLogicVoSchema } from './logic';
import { logicParamsSchema } from './logic-params';

export const UPDATE_WORKFLOW_LOGIC = '/base/{baseId}/workflow/{workflowId}/logic/{logicId}';

export const updateWorkflowLogicRoute = registerRoute({
  method: 'put',
  path: UPDATE_WORKFLOW_LOGIC,
  title: 'Put project workflow logic',
  description: 'update a automation workflow logic',
  request: { params: logicParamsSchema, body: jsonBody(updateWorkflowNodeRoSchema) },
  responses: { 200: jsonResponse('Successful updated', workflowLogicVoSchema) },
  tags: ['automation'],
});

export const updateWorkflowLogic = async (
  baseId: string,
  workflowId: string,
  logicId: string,
  body: IUpdateWorkflowNodeRo,
) => apiClient.put<IWorkflowLogicVo>(urlBuilder(UPDATE_WORKFLOW_LOGIC, { baseId, workflowId, logicId }), body);
