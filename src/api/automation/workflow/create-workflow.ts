import { workflowVoSchema } from './workflow';
import { workflowRoSchema } from './workflow-body';
import { baseParamsSchema } from '../../base/base-params';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const CREATE_WORKFLOW = '/base/{baseId}/workflow';

export const CreateWorkflowRoute = registerRoute({
  method: 'post',
  path: CREATE_WORKFLOW,
  title: 'Post project workflow',
  description: 'Create a automation workflow',
  request: { params: baseParamsSchema, body: jsonBody(workflowRoSchema) },
  responses: { 201: jsonResponse('Successful created', workflowVoSchema) },
  tags: ['automation'],
});

export { createWorkflow } from '../../workflow-create/create-workflow';
