import { z } from 'zod';

/** The filter for the list of a workflow's runs. */
export const runFilterSchema = z.object({
  createdTimeStart: z.string().optional().meta({ description: 'inclusive lower bound (ISO datetime)' }),
  createdTimeEnd: z.string().optional().meta({ description: 'inclusive upper bound (ISO datetime)' }),
  spentMin: z.coerce.number<number>().optional().meta({ description: 'inclusive lower bound on spent (ms)' }),
  spentMax: z.coerce.number<number>().optional().meta({ description: 'inclusive upper bound on spent (ms)' }),
  runIds: z.string().optional().meta({ description: 'comma-separated run IDs to filter by' }),
});
