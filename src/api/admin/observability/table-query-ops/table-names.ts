import { z } from 'zod';

/** The table that an entry is about, and where it is. */
export const tableNames = {
  spaceId: z.string().nullable(),
  baseId: z.string(),
  tableId: z.string(),
  spaceName: z.string().nullish(),
  baseName: z.string().optional(),
  tableName: z.string().optional(),
};
