import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { userOnboardingMetaSchema } from './get-user-onboarding-state';

export const UPDATE_USER_ONBOARDING_PROGRESS = '/user-onboarding/progress';

const { status, step, chatId } = userOnboardingMetaSchema.shape;

/** Only the server sets the other states. */
export const updateUserOnboardingProgressRoSchema = z.object({
  status: status.extract(['in_progress', 'done', 'skipped', 'failed']).optional(),
  step,
  chatId,
});
export type IUpdateUserOnboardingProgressRo = z.infer<typeof updateUserOnboardingProgressRoSchema>;

export const updateUserOnboardingProgressVoSchema = z.object({ onboarding: userOnboardingMetaSchema });
export type IUpdateUserOnboardingProgressVo = z.infer<typeof updateUserOnboardingProgressVoSchema>;

export const UpdateUserOnboardingProgressRoute = registerRoute({
  method: 'patch',
  path: UPDATE_USER_ONBOARDING_PROGRESS,
  description: 'Advance the current user onboarding flow (step / terminal status / chat binding)',
  request: { body: jsonBody(updateUserOnboardingProgressRoSchema) },
  responses: { 200: jsonResponse('The updated onboarding state', updateUserOnboardingProgressVoSchema) },
  tags: ['user-onboarding'],
});

export const updateUserOnboardingProgress = async (progress: IUpdateUserOnboardingProgressRo) =>
  apiClient.patch<IUpdateUserOnboardingProgressVo>(UPDATE_USER_ONBOARDING_PROGRESS, progress);
