import { z } from 'zod';

/** The preview of an app and the published app have separate users. */
export const appAuthEnvironmentSchema = z.enum(['development', 'production']);
export type IAppAuthEnvironment = z.infer<typeof appAuthEnvironmentSchema>;

export const loginProfileSchema = z.object({
  name: z.string().optional(),
  avatar: z.string().optional(),
  provider: z.string(),
});
export type ILoginProfile = z.infer<typeof loginProfileSchema>;

/** A user of the app. They need no account on the platform. */
export const appAuthUserSchema = z.object({
  id: z.string(),
  email: z.string(),
  profile: loginProfileSchema.optional(),
});
export type IAppAuthUser = z.infer<typeof appAuthUserSchema>;
