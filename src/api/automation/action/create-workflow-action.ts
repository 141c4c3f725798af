import { z } from 'zod';

import { type IWorkflowActionVo, workflowActionVoSchema } from './action';
import { WorkflowActionType } from './action-type';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { createWorkflowNodeRoSchema } from '../node';
import { workflowParamsSchema } from '../workflow/workflow-params';

export const CREATE_WORKFLOW_ACTION = '/base/{baseId}/workflow/{workflowId}/action';

export const createWorkflowActionRoSchema = createWorkflowNodeRoSchema.extend({
  type: z.enum(WorkflowActionType).meta({ description: 'type of action' }),
});
export type ICreateWorkflowActionRo = z.infer<typeof createWorkflowActionRoSchema>;

export const CreateWorkflowActionRoute = registerRoute({
  method: 'post',
  path: CREATE_WORKFLOW_ACTION,
  title: 'Post project workflow action',
  description: 'Create a automation workflow action',
  request: { params: workflowParamsSchema, body: jsonBody(createWorkflowActionRoSchema) },
  responses: { 201: jsonResponse('Successful created', workflowActionVoSchema) },
  tags: ['automation'],
});

export const createWorkflowAction = async (baseId: string, workflowId: string, body: ICreateWorkflowActionRo) =>
  apiClient.post<IWorkflowActionVo>(urlBuilder(CREATE_WORKFLOW_ACTION, { baseId, workflowId }), body);
