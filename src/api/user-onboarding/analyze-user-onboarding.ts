import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { onboardingRecommendationCardSchema } from './onboarding-card';

export const ANALYZE_USER_ONBOARDING = '/user-onboarding/analyze';
export const ONBOARDING_ANALYZE_MAX_ATTACHMENTS = 10;

export const userOnboardingAnalyzeRoSchema = z.object({
  baseId: z.string(),
  source: z
    .object({
      attachments: z
        .array(z.object({ token: z.string(), name: z.string() }))
        .max(ONBOARDING_ANALYZE_MAX_ATTACHMENTS)
        .optional(),
      prompt: z.string().max(2000).optional(),
      schemaSummary: z.string().max(8000).optional().meta({ description: 'The structure of a table, told in words' }),
    })
    .refine(({ attachments, prompt, schemaSummary }) => attachments?.length || prompt || schemaSummary, {
      error: 'source must not be empty',
    })
    .meta({ example: { prompt: 'string' } }),
});
export type IUserOnboardingAnalyzeRo = z.infer<typeof userOnboardingAnalyzeRoSchema>;

export const userOnboardingAnalyzeVoSchema = z.object({
  cards: z.array(onboardingRecommendationCardSchema),
  degradedReason: z.string().optional().meta({ description: 'Why there may be no cards' }),
});
export type IUserOnboardingAnalyzeVo = z.infer<typeof userOnboardingAnalyzeVoSchema>;

export const AnalyzeUserOnboardingRoute = registerRoute({
  method: 'post',
  path: ANALYZE_USER_ONBOARDING,
  description: 'Infer table structure and workflow/app recommendations from raw onboarding input',
  request: { body: jsonBody(userOnboardingAnalyzeRoSchema) },
  responses: {
    200: jsonResponse(
      'Inferred structure and recommendation cards (both may be empty on fallback)',
      userOnboardingAnalyzeVoSchema,
    ),
  },
  tags: ['user-onboarding'],
});

export const analyzeUserOnboarding = async (request: IUserOnboardingAnalyzeRo) =>
  apiClient.post<IUserOnboardingAnalyzeVo>(ANALYZE_USER_ONBOARDING, request);
