import { z } from 'zod';

/** A proposal of what to build. */
export const onboardingRecommendationCardSchema = z.object({
  kind: z.enum(['workflow', 'app']),
  title: z.string(),
  description: z.string(),
  agentPrompt: z.string().optional().meta({ description: 'What to ask the agent for' }),
});
export type IOnboardingRecommendationCard = z.infer<typeof onboardingRecommendationCardSchema>;

/** The proposal that the user has chosen. It may be one that they wrote themselves. */
export const onboardingSelectedCardSchema = z.object({
  kind: z.enum(['workflow', 'app', 'custom']),
  description: z.string(),
  source: z.enum(['card', 'custom']).optional(),
});
export type IOnboardingSelectedCard = z.infer<typeof onboardingSelectedCardSchema>;
