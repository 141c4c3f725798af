import { z } from 'zod';

export const pauseIdSchema = z.string().trim().min(1).max(128);
export const pauseMinutesSchema = z.coerce.number<number>().int().min(1).max(120);
