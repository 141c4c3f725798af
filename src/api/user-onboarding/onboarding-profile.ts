import { z } from 'zod';

export const USER_ONBOARDING_TEAM_SIZES = ['1', '2-5', '6-20', '21-50', '51-200', '200+'] as const;

export const USER_ONBOARDING_INDUSTRIES = [
  'internet',
  'software',
  'ecommerce',
  'manufacturing',
  'construction',
  'education',
  'healthcare',
  'finance',
  'marketing',
  'consulting',
  'media',
  'logistics',
  'nonprofit',
  'other',
] as const;

export const USER_ONBOARDING_ROLES = [
  'founder',
  'operations',
  'product',
  'engineering',
  'sales',
  'marketing',
  'hr',
  'finance',
  'project',
  'other',
] as const;

export const USER_ONBOARDING_USE_CASES = [
  'crm',
  'project',
  'inventory',
  'content',
  'hr',
  'finance',
  'forms',
  'other',
] as const;

/** The answers of a new user until now. */
export const userOnboardingProfileSchema = z.object({
  industry: z.enum(USER_ONBOARDING_INDUSTRIES).optional(),
  role: z.enum(USER_ONBOARDING_ROLES).optional(),
  useCase: z.enum(USER_ONBOARDING_USE_CASES).optional(),
  teamSize: z.enum(USER_ONBOARDING_TEAM_SIZES).optional(),
});
export type IUserOnboardingProfile = z.infer<typeof userOnboardingProfileSchema>;
