import { z } from 'zod';

/** The parameters that select a part of a list. */
export const pageQuery = (maxPageSize: number) => ({
  limit: z.coerce.number().int().min(1).max(maxPageSize).optional(),
  offset: z.coerce.number().int().min(0).optional(),
});
