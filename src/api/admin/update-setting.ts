import { z } from 'zod';

import { apiClient } from '../api-client';
import { mailTransportConfigSchema } from '../mail-sender/mail-transport';
import { jsonBody, registerRoute } from '../route';
import { aiConfigVoSchema } from './ai-config';
import { appConfigSchema } from './app-config';
import { isValidBannedEmailDomain } from './banned-email-domains';
import { canaryConfigSchema } from './canary';
import { imConfigSchema } from './im-config';

export const UPDATE_SETTING = '/admin/setting';

/** Each configuration in the request replaces the stored one as a whole. */
export const updateSettingRoSchema = z.object({
  disallowSignUp: z.boolean().optional(),
  bannedEmailDomains: z
    .array(z.string().refine(isValidBannedEmailDomain, { message: 'Invalid email domain' }))
    .optional(),
  disallowSpaceCreation: z.boolean().optional(),
  disallowSpaceInvitation: z.boolean().optional(),
  enableEmailVerification: z.boolean().optional(),
  enableCreditReward: z.boolean().optional(),
  aiConfig: aiConfigVoSchema.optional(),
  enableWaitlist: z.boolean().optional(),
  appConfig: appConfigSchema.optional(),
  brandName: z.string().optional(),
  canaryConfig: canaryConfigSchema.optional(),
  notifyMailTransportConfig: mailTransportConfigSchema.nullish(),
  automationMailTransportConfig: mailTransportConfigSchema.nullish(),
  imConfig: imConfigSchema.nullish(),
});
export type IUpdateSettingRo = z.input<typeof updateSettingRoSchema>;

export const UpdateSettingRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SETTING,
  request: { body: jsonBody(updateSettingRoSchema) },
  responses: { 200: { description: 'Update settings successfully.' } },
  tags: ['admin'],
});

export const updateSetting = async (body: IUpdateSettingRo) => apiClient.patch<void>(UPDATE_SETTING, body);
