import { z } from 'zod';

export const fieldParamsSchema = z.object({ tableId: z.string(), fieldId: z.string() });
