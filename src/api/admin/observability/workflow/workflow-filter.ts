import { z } from 'zod';

import { WorkflowTriggerType } from '../../../automation/trigger/trigger-type';
import { flagQuerySchema } from '../../../flag-query';

/** The length of the period, up to now, for which runs are shown. */
export enum ObservabilityRelativeTime {
  '30m' = '30m',
  '1h' = '1h',
  '6h' = '6h',
  '1d' = '1d',
  '3d' = '3d',
  '7d' = '7d',
  '30d' = '30d',
}

export const normalWorkflowObservabilityFilterSchema = z.object({
  workflowIds: z.array(z.string()).optional(),
  timeRange: z.object({ start: z.string(), end: z.string() }).optional(),
  relativeTime: z.enum(ObservabilityRelativeTime).optional(),
  isActive: flagQuerySchema,
  baseIds: z.array(z.string()).optional(),
  spaceIds: z.array(z.string()).optional(),
  triggerType: z.array(z.enum(WorkflowTriggerType)).optional(),
});
