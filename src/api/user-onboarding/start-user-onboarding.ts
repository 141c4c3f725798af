import { z } from 'zod';

import { apiClient } from '../api-client';
import { CREATE_SOURCE_AUTO, CREATE_SOURCE_HEADER } from '../headers';
import { jsonResponse, registerRoute } from '../route';

export const START_USER_ONBOARDING = '/user-onboarding/start';

export const startUserOnboardingVoSchema = z.object({ baseId: z.string() });
export type IStartUserOnboardingVo = z.infer<typeof startUserOnboardingVoSchema>;

export const StartUserOnboardingRoute = registerRoute({
  method: 'post',
  path: START_USER_ONBOARDING,
  description: 'Idempotently create the onboarding project and mark onboarding in progress',
  responses: { 200: jsonResponse('The project the onboarding flow operates on', startUserOnboardingVoSchema) },
  tags: ['user-onboarding'],
});

export const startUserOnboarding = async () =>
  apiClient.post<IStartUserOnboardingVo>(START_USER_ONBOARDING, undefined, {
    headers: { [CREATE_SOURCE_HEADER]: CREATE_SOURCE_AUTO },
  });
