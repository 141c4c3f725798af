import { z } from 'zod';

export const routineParamsSchema = z.object({ baseId: z.string(), routineId: z.string() });
