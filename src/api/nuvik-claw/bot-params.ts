import { z } from 'zod';

export const botParamsSchema = z.object({ spaceId: z.string(), botId: z.string() });
