import { z } from 'zod';

export const workflowParamsSchema = z.object({ baseId: z.string(), workflowId: z.string() });
