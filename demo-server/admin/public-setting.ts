import { GetPublicSettingRoute } from '@/api/admin/get-public-setting';

import { answerPublicly } from '../router';

export const publicSettingAnswers = [
  answerPublicly(GetPublicSettingRoute, () => ({
    instanceId: 'insDemo000000000001',
    brandName: 'Orvane demo',
    aiConfig: null,
    mobileAuthExchange: true,
    socialAuthProviders: [],
    buildVersion: 'demo',
  })),
];
