import { z } from 'zod';

/** The ways in which the users of a published app can sign in. */
export const loginProviderTypes = ['email-otp', 'google', 'orvane'] as const;

export const loginProviderSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('email-otp') }),
  z.object({ type: z.literal('google') }),
  z.object({ type: z.literal('orvane') }),
]);
export type ILoginProvider = z.infer<typeof loginProviderSchema>;

/** Who may sign in: everybody, those with an address in certain domains, or only the users whom the app already has. */
export const accessModes = ['open', 'domain', 'existing-only'] as const;

export const accessConfigSchema = z.object({
  mode: z.enum(accessModes).default('open'),
  domains: z.array(z.string()).optional(),
});
export type IAccessConfig = z.input<typeof accessConfigSchema>;

export const loginConfigSchema = z
  .object({
    enabled: z.boolean(),
    userTableId: z.string().meta({ description: 'The table that keeps one record for each user' }),
    emailFieldId: z.string().meta({ description: 'The field of that table that tells users apart' }),
    providers: z.array(loginProviderSchema).default([]),
    access: accessConfigSchema.optional(),
  })
  .refine(({ enabled, providers }) => !enabled || providers.length > 0, {
    error: 'Login config enabled but no providers configured',
    path: ['providers'],
  })
  .meta({
    example: {
      enabled: true,
      userTableId: 'tblXXXXXXX',
      emailFieldId: 'fldXXXXXXX',
      providers: [{ type: 'email-otp' }],
    },
  });
export type ILoginConfig = z.input<typeof loginConfigSchema>;
