import { z } from 'zod';

import { userSessionDeviceSchema, userSessionLoginMethodSchema } from './user-session';

/** The number of days for which the server keeps the log. */
export const LOGIN_LOG_WINDOW_DAYS = 30;

export const loginLogVoSchema = z.object({
  id: z.string(),
  createdTime: z.string(),
  device: userSessionDeviceSchema,
  sessionId: z.string().optional(),
  loginMethod: userSessionLoginMethodSchema.optional(),
  ip: z.string().optional(),
  userAgent: z.string().optional(),
  active: z.boolean().meta({ description: 'Whether the session is still signed in' }),
});
export type ILoginLogVo = z.infer<typeof loginLogVoSchema>;

export const loginLogListRoSchema = z.object({
  cursor: z.string().optional().meta({ description: 'The `nextCursor` of the page before; none for the first page' }),
  take: z.coerce.number<number>().int().min(1).max(100).default(20),
});
export type ILoginLogListRo = z.input<typeof loginLogListRoSchema>;

export const loginLogListVoSchema = z.object({
  items: z.array(loginLogVoSchema),
  nextCursor: z.string().nullable().meta({ description: 'Null on the last page' }),
});
export type ILoginLogListVo = z.infer<typeof loginLogListVoSchema>;
