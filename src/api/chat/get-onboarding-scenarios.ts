import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const GET_ONBOARDING_SCENARIOS = '/chat/onboarding/scenarios';

export const onboardingFileWithUrlSchema = z.object({
  token: z.string(),
  fileName: z.string(),
  path: z.string(),
  presignedUrl: z.string(),
  mimetype: z.string(),
  size: z.number(),
});
export type IOnboardingFileWithUrl = z.infer<typeof onboardingFileWithUrlSchema>;

export const onboardingScenarioWithUrlsSchema = z.object({
  id: z.string(),
  placeholder: z.string(),
  prompt: z.string(),
  files: z.array(onboardingFileWithUrlSchema),
});
export type IOnboardingScenarioWithUrls = z.infer<typeof onboardingScenarioWithUrlsSchema>;

export const getOnboardingScenariosVoSchema = z.object({ scenarios: z.array(onboardingScenarioWithUrlsSchema) });
export type IGetOnboardingScenariosVo = z.infer<typeof getOnboardingScenariosVoSchema>;

export const getOnboardingScenariosRoute = registerRoute({
  method: 'get',
  path: GET_ONBOARDING_SCENARIOS,
  description: 'Get the onboarding scenarios, with presigned URLs for their files',
  responses: { 200: jsonResponse('The scenarios', getOnboardingScenariosVoSchema) },
  tags: ['chat'],
});

export const getOnboardingScenarios = async () => apiClient.get<IGetOnboardingScenariosVo>(GET_ONBOARDING_SCENARIOS);
