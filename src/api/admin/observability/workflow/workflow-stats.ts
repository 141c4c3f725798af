import { z } from 'zod';

/** How reliably a workflow runs. */
export enum WorkflowObservabilityLevel {
  Healthy = 'healthy',
  Warning = 'warning',
  Critical = 'critical',
}

export const workflowRunningStatusStatsVoSchema = z.object({
  pending: z.number(),
  running: z.number(),
  success: z.number(),
  failed: z.number(),
  canceled: z.number(),
});

export const workflowObservabilityLevelStatsVoSchema = z.object({
  critical: z.number(),
  warning: z.number(),
  healthy: z.number(),
});
