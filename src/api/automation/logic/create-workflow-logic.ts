import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { workflowControlVoSchema } from '../control-node';
import { createWorkflowNodeRoSchema } from '../node';
import { workflowLogicVoSchema } from './logic';
import { WorkflowLogicType } from './logic-base';
import { workflowParamsSchema } from '../workflow/workflow-params';

export const CREATE_WORKFLOW_LOGIC = '/base/{baseId}/workflow/{workflowId}/logic';

export const workflowLogicRoSchema = createWorkflowNodeRoSchema.extend({
  type: z.enum(WorkflowLogicType).meta({ description: 'type of logic' }),
});
export type IWorkflowLogicRo = z.infer<typeof workflowLogicRoSchema>;

export const createWorkflowLogicVoSchema = z.object({
  logic: workflowLogicVoSchema,
  controls: z.array(workflowControlVoSchema).meta({
    description: 'workflow control nodes, contains the logic branch and the end node',
  }),
});
export type ICreateWorkflowLogicVo = z.infer<typeof createWorkflowLogicVoSchema>;

export const CreateWorkflowLogicRoute = registerRoute({
  method: 'post',
  path: CREATE_WORKFLOW_LOGIC,
  title: 'Post project workflow logic',
  description: 'Create a automation workflow logic',
  request: { params: workflowParamsSchema, body: jsonBody(workflowLogicRoSchema) },
  responses: { 201: jsonResponse('Successful created', createWorkflowLogicVoSchema) },
  tags: ['automation'],
});

export const createWorkflowLogic = async (baseId: string, workflowId: string, body: IWorkflowLogicRo) =>
  apiClient.post<ICreateWorkflowLogicVo>(urlBuilder(CREATE_WORKFLOW_LOGIC, { baseId, workflowId }), body);
