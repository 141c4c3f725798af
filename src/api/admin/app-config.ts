import { z } from 'zod';

import { appDeployProviderSchema } from '../app/app-deploy-provider';
import { mailTransportConfigSchema } from '../mail-sender/mail-transport';

export const appAuthGoogleConfigSchema = z.object({
  clientId: z.string().optional(),
  clientSecret: z.string().optional(),
});

export const appAuthEmailOtpConfigSchema = z.object({ smtp: mailTransportConfigSchema.optional() });

/** How the users of built apps sign in. */
export const appAuthConfigSchema = z.object({
  google: appAuthGoogleConfigSchema.optional(),
  emailOtp: appAuthEmailOtpConfigSchema.optional(),
});

export const appConfigDeployProviderSchema = appDeployProviderSchema;

/** How apps are built and published. */
export const appConfigSchema = z.object({
  vercelToken: z.string().optional(),
  customDomain: z.string().optional(),
  deployProvider: appConfigDeployProviderSchema.optional(),
  appAuth: appAuthConfigSchema.optional(),
  badgeEnabled: z.boolean().optional().meta({ description: 'Published apps carry the badge of the app builder' }),
});
