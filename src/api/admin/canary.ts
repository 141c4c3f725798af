import { z } from 'zod';

export const X_CANARY_HEADER = 'x-orvane-canary';

/** Some operations have a second implementation. This says for which spaces it is used. */
export const canaryConfigSchema = z.object({
  enabled: z.boolean(),
  spaceIds: z.array(z.string()).default([]),
  forceV2All: z.boolean().optional().meta({ description: 'Everybody, for every operation' }),
});
