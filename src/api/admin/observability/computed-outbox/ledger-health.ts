import { z } from 'zod';

import { dataDbModeSchema } from '../../../space/data-db-binding';

const counters = {
  duePending: z.number(),
  scheduledPending: z.number(),
  pausedPending: z.number().optional(),
  activeProcessing: z.number(),
  staleProcessing: z.number(),
  dead: z.number(),
  anomalyGroups: z.number().optional(),
  oldestDueAgeMs: z.number(),
  oldestPausedAgeMs: z.number().optional(),
  activePauseScopeCount: z.number().optional(),
};

/** The number of tasks in each state, for all databases together and for each kind of database. */
export const ledgerHealthSchema = z.object({
  ...counters,
  targetCount: z.number(),
  unavailableTargetCount: z.number(),
  storage: z.array(
    z.object({ ...counters, storage: dataDbModeSchema, targetCount: z.number(), unavailableTargetCount: z.number() }),
  ),
  error: z.string().optional(),
});
