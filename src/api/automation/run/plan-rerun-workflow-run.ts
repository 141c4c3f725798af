import { z } from 'zod';

import { runParamsSchema } from './run-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RERUN_WORKFLOW_RUN_PLAN = '/base/{baseId}/workflow/{workflowId}/run/{runId}/rerun/plan';

/** The reasons why a run can't be continued. */
export enum PlanRerunReason {
  WorkflowModified = 'workflowModified',
  WorkflowDisabled = 'workflowDisabled',
  NoResumableSteps = 'noResumableSteps',
  ControlDataMissing = 'controlDataMissing',
  PayloadTruncated = 'payloadTruncated',
}
export const planRerunReasonSchema = z.enum(PlanRerunReason);

export const planRerunWorkflowRunVoSchema = z.object({
  canResume: z.boolean(),
  resumeFromNodeId: z.string().optional(),
  reason: planRerunReasonSchema.optional(),
});
export type IPlanRerunWorkflowRunVo = z.infer<typeof planRerunWorkflowRunVoSchema>;

export const planRerunWorkflowRunRoute = registerRoute({
  method: 'post',
  path: RERUN_WORKFLOW_RUN_PLAN,
  description: 'Check whether a failed run supports resume-from-step rerun',
  request: { params: runParamsSchema },
  responses: { 200: jsonResponse('Rerun eligibility result', planRerunWorkflowRunVoSchema) },
  tags: ['automation'],
});

export const planRerunWorkflowRun = async (baseId: string, workflowId: string, runId: string) =>
  apiClient.post<IPlanRerunWorkflowRunVo>(urlBuilder(RERUN_WORKFLOW_RUN_PLAN, { baseId, workflowId, runId }));
