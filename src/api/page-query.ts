import { z } from 'zod';

/** The query members that page through a list. */
export const pageQuery = (maxPageSize: number) => ({
  limit: z.coerce.number().int().min(1).max(maxPageSize).optional(),
  offset: z.coerce.number().int().min(0).optional(),
});
