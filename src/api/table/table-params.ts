import { z } from 'zod';

/** For paths that begin with the table. */
export const tableParamsSchema = z.object({ tableId: z.string() });

/** For paths in which the base comes before the table. */
export const baseTableParamsSchema = z.object({ baseId: z.string(), tableId: z.string() });
