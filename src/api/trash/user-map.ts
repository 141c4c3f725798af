import { z } from 'zod';

import { IdPrefix } from '@/core/id';

/** The users in a list by their ids. */
export const userMapVoSchema = z.record(
  z.string().startsWith(IdPrefix.User),
  z.object({ id: z.string(), name: z.string(), email: z.string(), avatar: z.string().nullable() }),
);
export type IUserMapVo = z.infer<typeof userMapVoSchema>;
