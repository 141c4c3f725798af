import { z } from 'zod';

export const X_CANARY_HEADER = 'x-orvane-canary';

/** Who gets the second form of the operations that have one. */
export const canaryConfigSchema = z.object({
  enabled: z.boolean(),
  spaceIds: z.array(z.string()).default([]),
  forceV2All: z.boolean().optional().meta({ description: 'Everybody, for every operation' }),
});
