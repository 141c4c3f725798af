import { z } from 'zod';

import { apiClient } from '../api-client';

export const WARMUP_USER_ONBOARDING_ANALYZE = '/user-onboarding/analyze/warmup';

export const userOnboardingWarmupRoSchema = z.object({ baseId: z.string() });
export type IUserOnboardingWarmupRo = z.infer<typeof userOnboardingWarmupRoSchema>;

export const warmupUserOnboardingAnalyze = async (baseId: string) =>
  apiClient.post<void>(WARMUP_USER_ONBOARDING_ANALYZE, { baseId } satisfies IUserOnboardingWarmupRo);
