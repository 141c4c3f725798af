import { z } from 'zod';

export const chatParamsSchema = z.object({ baseId: z.string(), chatId: z.string() });

export const chatMessageParamsSchema = chatParamsSchema.extend({ messageId: z.string() });
