import { z } from 'zod';

import { normalWorkflowObservabilityFilterSchema } from './workflow-filter';
import { WorkflowObservabilityLevel, workflowRunningStatusStatsVoSchema } from './workflow-stats';
import { apiClient } from '../../../api-client';
import { WorkflowTriggerType } from '../../../automation/trigger/trigger-type';
import { jsonResponse, registerRoute } from '../../../route';

export const GET_OBSERVABILITY_WORKFLOW_LIST = '/admin/observability/workflow';

export const getObservabilityWorkflowListRoSchema = normalWorkflowObservabilityFilterSchema.extend({
  skip: z.coerce.number<number>().optional(),
  take: z.coerce.number<number>().optional(),
});
export type IGetObservabilityWorkflowListRo = z.input<typeof getObservabilityWorkflowListRoSchema>;

export const observabilityWorkflowItemSchema = z.object({
  id: z.string(),
  name: z.string(),
  base: z.object({ id: z.string(), name: z.string(), icon: z.string().optional() }),
  triggerType: z.enum(WorkflowTriggerType),
  createdTime: z.string(),
  lastRunTime: z.string().optional(),
  runStats: z.object({ statusStats: workflowRunningStatusStatsVoSchema, avgSpent: z.number(), totalCount: z.number() }),
  level: z.enum(WorkflowObservabilityLevel),
  isActive: z.boolean().optional(),
});

export const observabilityWorkflowListVoSchema = z.object({
  data: z.array(observabilityWorkflowItemSchema),
  total: z.number(),
});
export type IObservabilityWorkflowListVo = z.infer<typeof observabilityWorkflowListVoSchema>;

export const getObservabilityWorkflowListRoute = registerRoute({
  method: 'get',
  path: GET_OBSERVABILITY_WORKFLOW_LIST,
  description: 'get observability workflow list',
  request: { query: getObservabilityWorkflowListRoSchema },
  responses: { 200: jsonResponse('get observability workflow list', observabilityWorkflowListVoSchema) },
  tags: ['admin', 'observability'],
});

export const getObservabilityWorkflowList = async (query?: IGetObservabilityWorkflowListRo) =>
  apiClient.get<IObservabilityWorkflowListVo>(GET_OBSERVABILITY_WORKFLOW_LIST, { params: query });
