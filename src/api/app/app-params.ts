import { z } from 'zod';

export const appParamsSchema = z.object({ baseId: z.string(), appId: z.string() });
