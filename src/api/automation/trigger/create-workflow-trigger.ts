import { z } from 'zod';

import { type IWorkflowTriggerVo, workflowTriggerVoSchema } from './trigger';
import { WorkflowTriggerType } from './trigger-type';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { createWorkflowNodeRoSchema } from '../node';
import { workflowParamsSchema } from '../workflow/workflow-params';

export const CREATE_WORKFLOW_TRIGGER = '/base/{baseId}/workflow/{workflowId}/trigger';

export const workflowTriggerRoSchema = createWorkflowNodeRoSchema
  .omit({ parentNodeId: true })
  .extend({ type: z.enum(WorkflowTriggerType).meta({ description: 'type of trigger' }) });
export type IWorkflowTriggerRo = z.infer<typeof workflowTriggerRoSchema>;

export const CreateWorkflowTriggerRoute = registerRoute({
  method: 'post',
  path: CREATE_WORKFLOW_TRIGGER,
  title: 'Post project workflow trigger',
  description: 'Create a automation workflow trigger',
  request: { params: workflowParamsSchema, body: jsonBody(workflowTriggerRoSchema) },
  responses: { 201: jsonResponse('Successful created', workflowTriggerVoSchema) },
  tags: ['automation'],
});

export const createWorkflowTrigger = async (baseId: string, workflowId: string, body: IWorkflowTriggerRo) =>
  apiClient.post<IWorkflowTriggerVo>(urlBuilder(CREATE_WORKFLOW_TRIGGER, { baseId, workflowId }), body);
