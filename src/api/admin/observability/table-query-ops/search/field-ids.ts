import { z } from 'zod';

/** Ids as a list, or as one text with commas between them. */
export const fieldIdsSchema = z
  .union([z.string(), z.array(z.string())])
  .transform((value) => {
    if (value === '') return undefined;
    const ids = typeof value === 'string' ? value.split(',') : value;
    return ids.map((id) => id.trim()).filter(Boolean);
  })
  .optional();
