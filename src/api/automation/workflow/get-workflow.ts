import { type IWorkflowVo, workflowVoSchema } from './workflow';
import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_WORKFLOW = '/base/{baseId}/workflow/{workflowId}';

export const getWorkflowRoute = registerRoute({
  method: 'get',
  path: GET_WORKFLOW,
  title: 'Get project workflow',
  description: 'get a automation workflow',
  request: { params: workflowParamsSchema },
  responses: { 200: jsonResponse('Successful response', workflowVoSchema) },
  tags: ['automation'],
});

/** If the workflow has a draft, this gives the draft. */
export const getWorkflow = async (baseId: string, workflowId: string) =>
  apiClient.get<IWorkflowVo>(urlBuilder(GET_WORKFLOW, { baseId, workflowId }));
