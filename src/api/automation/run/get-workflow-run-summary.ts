import { z } from 'zod';

import { runFilterSchema } from './run-filter';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { workflowParamsSchema } from '../workflow/workflow-params';

export const GET_WORKFLOW_RUN_SUMMARY = '/base/{baseId}/workflow/{workflowId}/run/summary';

export const getRunSummaryQuerySchema = runFilterSchema;
export type IGetRunSummaryQuery = z.infer<typeof getRunSummaryQuerySchema>;

export const workflowRunSummaryVoSchema = z.object({
  totalCount: z.number().meta({
    description:
      'total number of runs, deduplicated across hot and archived storage (same late-terminal exception as the run list rowCount: such a run is missing until the next successful archive pass)',
  }),
  statusStats: z
    .object({ success: z.number(), failed: z.number(), running: z.number(), pending: z.number(), canceled: z.number() })
    .meta({
      description:
        'count of runs by status, deduplicated across hot and archived storage (same late-terminal exception as totalCount)',
    }),
  avgSpent: z.number().meta({
    description:
      'average runtime in milliseconds over the deduplicated run set (same late-terminal exception as totalCount)',
  }),
});
export type IWorkflowRunSummaryVo = z.infer<typeof workflowRunSummaryVoSchema>;

export const getWorkflowRunSummaryRoute = registerRoute({
  method: 'get',
  path: GET_WORKFLOW_RUN_SUMMARY,
  title: 'Get project workflow runsummary',
  description: 'get automation workflow run summary statistics',
  request: { params: workflowParamsSchema, query: getRunSummaryQuerySchema },
  responses: { 200: jsonResponse('Successful response', workflowRunSummaryVoSchema) },
  tags: ['automation'],
});

export const getWorkflowRunSummary = async (baseId: string, workflowId: string, query?: IGetRunSummaryQuery) =>
  apiClient.get<IWorkflowRunSummaryVo>(urlBuilder(GET_WORKFLOW_RUN_SUMMARY, { baseId, workflowId }), { params: query });
