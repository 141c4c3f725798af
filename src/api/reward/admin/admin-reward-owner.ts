import { z } from 'zod';

/** Whose rewards they are, as administrators see it. */
export const adminRewardOwner = {
  space: z.object({ id: z.string(), name: z.string() }),
  user: z.object({ id: z.string(), name: z.string(), email: z.string().optional() }),
};
