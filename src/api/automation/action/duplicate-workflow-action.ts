import { type IWorkflowActionVo, workflowActionVoSchema } from './action';
import { actionParamsSchema } from './action-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DUPLICATE_WORKFLOW_ACTION = '/base/{baseId}/workflow/{workflowId}/action/{actionId}/duplicate';

export const duplicateWorkflowActionRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_WORKFLOW_ACTION,
  title: 'Post project workflow action duplicate',
  description: 'duplicate a automation workflow action',
  request: { params: actionParamsSchema },
  responses: { 200: jsonResponse('Successful duplicate', workflowActionVoSchema) },
  tags: ['automation'],
});

export const duplicateWorkflowAction = async (baseId: string, workflowId: string, actionId: string) =>
  apiClient.post<IWorkflowActionVo>(urlBuilder(DUPLICATE_WORKFLOW_ACTION, { baseId, workflowId, actionId }));
