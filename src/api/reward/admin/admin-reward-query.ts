import { z } from 'zod';

/** The parameters that limit a list of rewards to a period. */
export const createdTimeQuery = {
  createdTimeFrom: z.string().optional().meta({ description: 'Filter by created time from (ISO string)' }),
  createdTimeTo: z.string().optional().meta({ description: 'Filter by created time to (ISO string)' }),
};

export const numberedPageQuery = {
  page: z.coerce.number<number>().int().min(1).default(1),
  pageSize: z.coerce.number<number>().int().min(1).max(100).default(20),
};
