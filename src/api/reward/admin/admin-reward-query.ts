import { z } from 'zod';

/** The members by which administrators narrow every list of rewards to a time. */
export const createdTimeQuery = {
  createdTimeFrom: z.string().optional().meta({ description: 'Filter by created time from (ISO string)' }),
  createdTimeTo: z.string().optional().meta({ description: 'Filter by created time to (ISO string)' }),
};

export const numberedPageQuery = {
  page: z.coerce.number<number>().int().min(1).default(1),
  pageSize: z.coerce.number<number>().int().min(1).max(100).default(20),
};
