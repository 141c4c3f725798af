import { z } from 'zod';

/** Something that the analysis proposes to build. */
export const onboardingRecommendationCardSchema = z.object({
  kind: z.enum(['workflow', 'app']),
  title: z.string(),
  description: z.string(),
  agentPrompt: z.string().optional().meta({ description: 'What to ask the agent for' }),
});
export type IOnboardingRecommendationCard = z.infer<typeof onboardingRecommendationCardSchema>;

/** What the user chose, which may be none of the cards. */
export const onboardingSelectedCardSchema = z.object({
  kind: z.enum(['workflow', 'app', 'custom']),
  description: z.string(),
  source: z.enum(['card', 'custom']).optional(),
});
export type IOnboardingSelectedCard = z.infer<typeof onboardingSelectedCardSchema>;
