import { z } from 'zod';

export const userSessionLoginMethodSchema = z.enum([
  'password',
  'email_code',
  'signup',
  'github',
  'google',
  'oidc',
  'apple',
  'sso',
  'mobile',
  'mobile_webview',
]);
export type IUserSessionLoginMethod = z.infer<typeof userSessionLoginMethodSchema>;

export const userSessionDeviceTypeSchema = z.enum(['desktop', 'mobile', 'tablet', 'unknown']);
export type IUserSessionDeviceType = z.infer<typeof userSessionDeviceTypeSchema>;

export const userSessionDeviceSchema = z.object({
  type: userSessionDeviceTypeSchema,
  browser: z.string().optional(),
  os: z.string().optional(),
  client: z.string().optional().meta({ description: 'The program that signed in, with its version behind a slash' }),
});
export type IUserSessionDevice = z.infer<typeof userSessionDeviceSchema>;

/** A device on which the user is signed in. For old sessions, nothing is known about the device. */
export const userSessionVoSchema = z.object({
  id: z.string(),
  current: z.boolean().meta({ description: 'Whether it is the session of this request' }),
  device: userSessionDeviceSchema,
  loginMethod: userSessionLoginMethodSchema.optional(),
  ip: z.string().optional(),
  userAgent: z.string().optional(),
  createdTime: z.string().optional(),
  lastActiveTime: z.string().optional(),
});
export type IUserSessionVo = z.infer<typeof userSessionVoSchema>;

export const userSessionListVoSchema = z.array(userSessionVoSchema);
export type IUserSessionListVo = z.infer<typeof userSessionListVoSchema>;

export const revokeUserSessionsVoSchema = z.object({ revokedCount: z.number() });
export type IRevokeUserSessionsVo = z.infer<typeof revokeUserSessionsVoSchema>;
