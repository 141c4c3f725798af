import { z } from 'zod';

export const trashParamsSchema = z.object({ trashId: z.string() });
