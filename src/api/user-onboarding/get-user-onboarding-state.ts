import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { onboardingRecommendationCardSchema } from './onboarding-card';
import { userOnboardingProfileSchema } from './onboarding-profile';

export const GET_USER_ONBOARDING_STATE = '/user-onboarding/state';

/** How far a new user has got. */
export const userOnboardingMetaSchema = z.object({
  status: z.enum(['pending', 'in_progress', 'done', 'skipped', 'failed', 'ineligible', 'control']),
  step: z.number().int().min(1).max(4).optional(),
  baseId: z.string().optional().meta({ description: 'The onboarding project' }),
  chatId: z.string().optional(),
  version: z.number().int().optional(),
  startedTime: z.string().optional(),
  analyzeCards: z.array(onboardingRecommendationCardSchema).optional(),
});
export type IUserOnboardingMeta = z.infer<typeof userOnboardingMetaSchema>;

export const userOnboardingStateVoSchema = z.object({
  onboarding: userOnboardingMetaSchema,
  profile: userOnboardingProfileSchema,
});
export type IUserOnboardingStateVo = z.infer<typeof userOnboardingStateVoSchema>;

export const GetUserOnboardingStateRoute = registerRoute({
  method: 'get',
  path: GET_USER_ONBOARDING_STATE,
  description: 'Get (and lazily classify) the current user onboarding state',
  responses: { 200: jsonResponse('The onboarding state of the current user', userOnboardingStateVoSchema) },
  tags: ['user-onboarding'],
});

export const getUserOnboardingState = async () => apiClient.get<IUserOnboardingStateVo>(GET_USER_ONBOARDING_STATE);
