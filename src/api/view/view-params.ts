import { z } from 'zod';

export const viewParamsSchema = z.object({ tableId: z.string(), viewId: z.string() });
