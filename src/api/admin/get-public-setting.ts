import { z } from 'zod';

import { realtimeTranscriptionModelSchema } from '../ai/realtime-transcription';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { aiConfigSchema } from './ai-config';
import { chatModelSchema } from './chat-model';
import { settingVoSchema } from './get-setting';
import { simpleLLMProviderSchema } from './llm-provider';

export const GET_PUBLIC_SETTING = '/admin/setting/public';

const publicAIConfigSchema = aiConfigSchema.pick({ capabilities: true, gatewayModels: true }).extend({
  enable: z.boolean(),
  llmProviders: z.array(simpleLLMProviderSchema),
  chatModel: chatModelSchema.optional(),
  voiceInput: z
    .object({
      enabled: z.boolean(),
      model: realtimeTranscriptionModelSchema,
      maxSessionDurationSec: z.number().meta({ description: 'The longest recording' }),
    })
    .optional(),
});

/** The settings that every client may read, also before anybody is signed in. */
export const publicSettingVoSchema = settingVoSchema
  .pick({
    instanceId: true,
    brandName: true,
    brandLogo: true,
    disallowSignUp: true,
    disallowSpaceCreation: true,
    disallowSpaceInvitation: true,
    disallowDashboard: true,
    enableEmailVerification: true,
    enableWaitlist: true,
    createdTime: true,
  })
  .extend({
    aiConfig: publicAIConfigSchema.nullable(),
    appGenerationEnabled: z.boolean().optional(),
    turnstileSiteKey: z.string().nullish().meta({ description: 'For the human-verification challenge of the forms' }),
    changeEmailSendCodeMailRate: z.number().optional(),
    resetPasswordSendMailRate: z.number().optional(),
    signupVerificationSendCodeMailRate: z.number().optional(),
    emailCodeSigninEnabled: z.boolean().optional(),
    enableCreditReward: z.boolean().optional(),
    availableIntegrationProviders: z.array(z.string()).optional(),
    githubAppConfigured: z.boolean().optional(),
    mobileAuthExchange: z
      .boolean()
      .optional()
      .meta({ description: 'Apps can sign in through the system browser and exchange a code for a session' }),
    socialAuthProviders: z.array(z.string()).optional(),
    passwordLoginDisabled: z.boolean().optional(),
    scrapeEnabled: z.boolean().optional(),
    connectorEventEnabled: z
      .boolean()
      .optional()
      .meta({ description: 'Events of connected services can start routines' }),
    buildVersion: z.string().optional(),
  });
export type IPublicSettingVo = z.input<typeof publicSettingVoSchema>;

export const GetPublicSettingRoute = registerRoute({
  method: 'get',
  path: GET_PUBLIC_SETTING,
  description: 'Get the public instance settings',
  request: {},
  responses: { 200: jsonResponse('Returns the public instance settings.', publicSettingVoSchema) },
  tags: ['admin'],
});

export const getPublicSetting = async () => apiClient.get<IPublicSettingVo>(GET_PUBLIC_SETTING);
