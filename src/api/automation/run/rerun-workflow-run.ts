import { z } from 'zod';

import { runParamsSchema } from './run-params';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RERUN_WORKFLOW_RUN = '/base/{baseId}/workflow/{workflowId}/run/{runId}/rerun';

export const rerunWorkflowRunRoSchema = z
  .object({
    resumeFromNodeId: z.string().optional().meta({
      description:
        'Node ID to resume from. When provided, skips already-succeeded steps before this node. Omit for a full rerun.',
    }),
  })
  .optional();
export type IRerunWorkflowRunRo = z.infer<typeof rerunWorkflowRunRoSchema>;

export const rerunWorkflowRunVoSchema = z.object({
  newRunId: z.string().meta({ description: 'id of the newly created rerun' }),
});
export type IRerunWorkflowRunVo = z.infer<typeof rerunWorkflowRunVoSchema>;

export const rerunWorkflowRunRoute = registerRoute({
  method: 'post',
  path: RERUN_WORKFLOW_RUN,
  description: 'rerun a failed automation workflow run',
  request: { params: runParamsSchema, body: { ...jsonBody(rerunWorkflowRunRoSchema), required: false } },
  responses: { 200: jsonResponse('Successful rerun', rerunWorkflowRunVoSchema) },
  tags: ['automation'],
});

export const rerunWorkflowRun = async (baseId: string, workflowId: string, runId: string, body?: IRerunWorkflowRunRo) =>
  apiClient.post<IRerunWorkflowRunVo>(urlBuilder(RERUN_WORKFLOW_RUN, { baseId, workflowId, runId }), body ?? {});
