import { z } from 'zod';

/** Of the paths to what is in a table. */
export const tableParamsSchema = z.object({ tableId: z.string() });

/** Of the paths to the table itself. */
export const baseTableParamsSchema = z.object({ baseId: z.string(), tableId: z.string() });
