import { z } from 'zod';

/** The ids and names of a table, its base and its space. */
export const tableNames = {
  spaceId: z.string().nullable(),
  baseId: z.string(),
  tableId: z.string(),
  spaceName: z.string().nullish(),
  baseName: z.string().optional(),
  tableName: z.string().optional(),
};
