import { z } from 'zod';

export const CHAT_ACTIVITY_STATES = ['idle', 'running', 'waiting_input', 'completed', 'failed'] as const;
export const chatActivityStateSchema = z.enum(CHAT_ACTIVITY_STATES);
export type IChatActivityState = z.infer<typeof chatActivityStateSchema>;
