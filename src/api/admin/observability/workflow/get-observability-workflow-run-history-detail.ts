import { z } from 'zod';

import { apiClient } from '../../../api-client';
import { stepSchema, WorkflowRunningStatus } from '../../../automation/run/step';
import { urlBuilder } from '../../../url';

export const GET_OBSERVABILITY_WORKFLOW_RUN_HISTORY_DETAIL =
  '/admin/observability/workflow/{workflowId}/run-history/{runId}';

export const getObservabilityWorkflowRunHistoryDetailRoSchema = z.object({ runId: z.string() });

export const observabilityWorkflowRunHistoryDetailItemSchema = z.object({
  id: z.string(),
  status: z.enum(WorkflowRunningStatus),
  startTime: z.string(),
  endTime: z.string().optional(),
  duration: z.number().optional(),
  error: z.string().optional(),
  createdTime: z.string(),
});

export const observabilityWorkflowRunHistoryDetailListVoSchema = z.object({ steps: z.array(stepSchema) });
export type IObservabilityWorkflowRunHistoryDetailListVo = z.infer<
  typeof observabilityWorkflowRunHistoryDetailListVoSchema
>;

export const getObservabilityWorkflowRunHistoryDetail = async (workflowId: string, runId: string) =>
  apiClient.get<IObservabilityWorkflowRunHistoryDetailListVo>(
    urlBuilder(GET_OBSERVABILITY_WORKFLOW_RUN_HISTORY_DETAIL, { workflowId, runId }),
  );
