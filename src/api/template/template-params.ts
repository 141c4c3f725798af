import { z } from 'zod';

export const templateParamsSchema = z.object({ templateId: z.string() });
