import { z } from 'zod';

import { apiClient } from '../api-client';
import { mailTransportConfigSchema } from '../mail-sender/mail-transport';
import { jsonResponse, registerRoute } from '../route';
import { aiConfigVoSchema } from './ai-config';
import { appConfigSchema } from './app-config';
import { canaryConfigSchema } from './canary';
import { imConfigSchema } from './im-config';
import { modelTierIdSchema } from './model-tier';

export const GET_SETTING = '/admin/setting';

export const settingVoSchema = z.object({
  instanceId: z.string(),
  brandName: z.string().nullish(),
  brandLogo: z.string().nullish(),
  disallowSignUp: z.boolean().nullish(),
  bannedEmailDomains: z.array(z.string()).nullish().meta({ description: 'A domain bans its subdomains too' }),
  disallowSpaceCreation: z.boolean().nullish(),
  disallowSpaceInvitation: z.boolean().nullish(),
  disallowDashboard: z.boolean().nullish(),
  enableEmailVerification: z.boolean().nullish(),
  enableWaitlist: z.boolean().nullish(),
  enableCreditReward: z.boolean().nullish(),
  aiConfig: aiConfigVoSchema.nullish(),
  aiChatTierCreditRatio: z.partialRecord(modelTierIdSchema, z.number()).optional(),
  notifyMailTransportConfig: mailTransportConfigSchema.nullish(),
  automationMailTransportConfig: mailTransportConfigSchema.nullish(),
  appConfig: appConfigSchema.nullish(),
  canaryConfig: canaryConfigSchema.nullish(),
  trashCleanupEnabledAt: z.string().nullish().meta({ description: 'When the clean-up of the trash was switched on' }),
  imConfig: imConfigSchema.nullish(),
  createdTime: z.string().optional(),
});
/** These settings hold keys and passwords: keep them out of stored caches. */
export type ISettingVo = z.input<typeof settingVoSchema>;

export const GetSettingRoute = registerRoute({
  method: 'get',
  path: GET_SETTING,
  description: 'Get the instance settings',
  responses: { 200: jsonResponse('Returns the instance settings.', settingVoSchema) },
  tags: ['admin'],
});

export const getSetting = async () => apiClient.get<ISettingVo>(GET_SETTING);
