import { z } from 'zod';

/** A bot talks to one person or in a group. */
export const nuvikClawChannelTypeSchema = z.enum(['dm', 'group']);
