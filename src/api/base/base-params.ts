import { z } from 'zod';

export const baseParamsSchema = z.object({ baseId: z.string() });
