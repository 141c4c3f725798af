import { z } from 'zod';

import { workflowRoSchema } from './workflow-body';
import { workflowParamsSchema } from './workflow-params';
import { apiClient } from '../../api-client';
import { jsonBody, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const DUPLICATE_WORKFLOW = '/base/{baseId}/workflow/{workflowId}/duplicate';

export const duplicateWorkflowRoSchema = workflowRoSchema.pick({ name: true });
export type IDuplicateWorkflowRo = z.infer<typeof duplicateWorkflowRoSchema>;

export const duplicateWorkflowRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_WORKFLOW,
  title: 'Post project workflow duplicate',
  description: 'duplicate a automation workflow',
  request: { params: workflowParamsSchema, body: jsonBody(duplicateWorkflowRoSchema) },
  responses: { 200: { description: 'Successful duplicate' } },
  tags: ['automation'],
});

export const duplicateWorkflow = async (baseId: string, workflowId: string, body: IDuplicateWorkflowRo) =>
  apiClient.post<void>(urlBuilder(DUPLICATE_WORKFLOW, { baseId, workflowId }), body);
