import { z } from 'zod';

import { runParamsSchema } from './run-params';
import { stepSchema } from './step';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_WORKFLOW_RUN_STEPS = '/base/{baseId}/workflow/{workflowId}/run/{runId}';

export const workflowRunStepListVoSchema = z.array(stepSchema).meta({ description: 'workflow run history' });
export type IWorkflowRunStepListVo = z.infer<typeof workflowRunStepListVoSchema>;

export const getWorkflowRunStepRoute = registerRoute({
  method: 'get',
  path: GET_WORKFLOW_RUN_STEPS,
  title: 'Get project workflow run',
  description: 'get automation workflow run list',
  request: { params: runParamsSchema },
  responses: { 200: jsonResponse('Successful response', workflowRunStepListVoSchema) },
  tags: ['automation'],
});

export const getWorkflowRunSteps = async (baseId: string, workflowId: string, runId: string) =>
  apiClient.get<IWorkflowRunStepListVo>(urlBuilder(GET_WORKFLOW_RUN_STEPS, { baseId, workflowId, runId }));
