import { GetPublicSettingRoute } from '@/api/admin/get-public-setting';
import {
  DEFAULT_REALTIME_TRANSCRIPTION_MAX_SESSION_DURATION_SEC,
  DEFAULT_REALTIME_TRANSCRIPTION_MODEL,
} from '@/api/ai/realtime-transcription';

import { chatModel, gatewayModels, instanceProvider } from '../ai/models';
import { SIGN_IN_PROVIDERS } from '../pages/provider-sign-in';
import { answerPublicly } from '../router';

export const publicSettingAnswers = [
  answerPublicly(GetPublicSettingRoute, () => ({
    instanceId: 'insDemo000000000001',
    brandName: 'Orvane demo',
    createdTime: '2025-03-03T08:00:00.000Z',
    aiConfig: {
      enable: true,
      llmProviders: [instanceProvider],
      chatModel,
      gatewayModels,
      voiceInput: {
        enabled: true,
        model: DEFAULT_REALTIME_TRANSCRIPTION_MODEL,
        maxSessionDurationSec: DEFAULT_REALTIME_TRANSCRIPTION_MAX_SESSION_DURATION_SEC,
      },
    },
    appGenerationEnabled: true,
    availableIntegrationProviders: ['slack', 'gmail', 'outlook', 'airtable', 'googleSheet'],
    mobileAuthExchange: true,
    socialAuthProviders: [...SIGN_IN_PROVIDERS],
    scrapeEnabled: true,
    connectorEventEnabled: true,
    buildVersion: 'demo',
  })),
];
