import { z } from 'zod';

/** The owner of a reward, for administrators. */
export const adminRewardOwner = {
  space: z.object({ id: z.string(), name: z.string() }),
  user: z.object({ id: z.string(), name: z.string(), email: z.string().optional() }),
};

export const adminRewardCredits = {
  amount: z.number().int(),
  consumedAmount: z.number().nullable(),
  remainingAmount: z.number().nullable(),
  rewardTime: z.string().nullable(),
  expiredTime: z.string().nullable(),
  createdTime: z.string(),
};
