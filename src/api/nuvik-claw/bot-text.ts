import { z } from 'zod';

export const nuvikClawBotNameSchema = z.string().min(1).max(100);
export const nuvikClawBotDescriptionSchema = z.string().max(500);
