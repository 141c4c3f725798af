import { z } from 'zod';

/** Whether a bot talks to one person or to a group. */
export const nuvikClawChannelTypeSchema = z.enum(['dm', 'group']);
