import { z } from 'zod';

export const TASK_QUEUE_WORKER_CONCURRENCY = 100;
export const WORKFLOW_QUEUE_WORKER_CONCURRENCY = 10;
export const ROUTINE_RUN_QUEUE_WORKER_CONCURRENCY = 10;

/** The kinds of work for which a space can limit how much runs at the same time. */
export const AI_FIELD_GENERATION_RESOURCE = 'ai-field-generation';
export const WORKFLOW_RUN_RESOURCE = 'workflow-run';
export const WORKFLOW_AI_ACTION_RESOURCE = 'workflow-ai-action';
export const ROUTINE_RUN_RESOURCE = 'routine-run';

/** So many AI actions may run in addition to one for each running workflow. */
export const WORKFLOW_AI_INTERACTIVE_HEADROOM = 2;

export const SPACE_SCHEDULING_LIMIT_MIN = 1;
export const SPACE_SCHEDULING_DEFAULT_LIMIT = 10;

export const SPACE_SCHEDULING_POLICIES = {
  [AI_FIELD_GENERATION_RESOURCE]: { maxLimit: TASK_QUEUE_WORKER_CONCURRENCY },
  [WORKFLOW_RUN_RESOURCE]: { maxLimit: WORKFLOW_QUEUE_WORKER_CONCURRENCY },
  [WORKFLOW_AI_ACTION_RESOURCE]: { maxLimit: WORKFLOW_QUEUE_WORKER_CONCURRENCY + WORKFLOW_AI_INTERACTIVE_HEADROOM },
  [ROUTINE_RUN_RESOURCE]: { maxLimit: ROUTINE_RUN_QUEUE_WORKER_CONCURRENCY },
};
export type ISpaceSchedulingResource = keyof typeof SPACE_SCHEDULING_POLICIES;

export const schedulingResourceLimitSchema = (maxLimit: number) =>
  z.object({ limit: z.number().int().min(SPACE_SCHEDULING_LIMIT_MIN).max(maxLimit) });

const limitOf = (resource: ISpaceSchedulingResource) =>
  schedulingResourceLimitSchema(SPACE_SCHEDULING_POLICIES[resource].maxLimit).optional();

/** The limits that are set for a single space. */
export const spaceSchedulingLimitsSchema = z.strictObject({
  [AI_FIELD_GENERATION_RESOURCE]: limitOf(AI_FIELD_GENERATION_RESOURCE),
  [WORKFLOW_RUN_RESOURCE]: limitOf(WORKFLOW_RUN_RESOURCE),
  [WORKFLOW_AI_ACTION_RESOURCE]: limitOf(WORKFLOW_AI_ACTION_RESOURCE),
  [ROUTINE_RUN_RESOURCE]: limitOf(ROUTINE_RUN_RESOURCE),
});
export type ISpaceSchedulingLimits = z.infer<typeof spaceSchedulingLimitsSchema>;

export const clampSchedulingLimit = (value: unknown, maxLimit: number): number =>
  Number.isFinite(value)
    ? Math.min(maxLimit, Math.max(SPACE_SCHEDULING_LIMIT_MIN, value as number))
    : Math.min(SPACE_SCHEDULING_DEFAULT_LIMIT, maxLimit);

interface ISchedulingDefaults {
  aiFieldGenerationDefaultLimit?: number;
  workflowRunDefaultLimit?: number;
  routineRunDefaultLimit?: number;
}

/**
 * The limits of a space for which none are set. The limit of AI actions is that of workflow runs and
 * `WORKFLOW_AI_INTERACTIVE_HEADROOM` more.
 */
export function resolveSpaceSchedulingLimits(defaults: ISchedulingDefaults): Record<ISpaceSchedulingResource, number> {
  const clamp = (resource: ISpaceSchedulingResource, value?: number) =>
    clampSchedulingLimit(value, SPACE_SCHEDULING_POLICIES[resource].maxLimit);
  const workflowRuns = clamp(WORKFLOW_RUN_RESOURCE, defaults.workflowRunDefaultLimit);
  return {
    [AI_FIELD_GENERATION_RESOURCE]: clamp(AI_FIELD_GENERATION_RESOURCE, defaults.aiFieldGenerationDefaultLimit),
    [WORKFLOW_RUN_RESOURCE]: workflowRuns,
    [WORKFLOW_AI_ACTION_RESOURCE]: clamp(WORKFLOW_AI_ACTION_RESOURCE, workflowRuns + WORKFLOW_AI_INTERACTIVE_HEADROOM),
    [ROUTINE_RUN_RESOURCE]: clamp(ROUTINE_RUN_RESOURCE, defaults.routineRunDefaultLimit),
  };
}
