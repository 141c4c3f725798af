import { z } from 'zod';

import { userParamsSchema } from './user-params';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const RESET_USER_PASSWORD_FOR_ADMIN = '/admin/user/{userId}/reset-password';

export const resetUserPasswordForAdminVoSchema = z.object({
  resetPasswordUrl: z.string(),
  expiresIn: z.number(),
  emailSent: z.boolean(),
});
export type IResetUserPasswordForAdminVo = z.infer<typeof resetUserPasswordForAdminVoSchema>;

const description =
  'Generate a one-time password reset link for the user, and email it to the user when mail is configured';

export const ResetUserPasswordForAdminRoute = registerRoute({
  method: 'post',
  path: RESET_USER_PASSWORD_FOR_ADMIN,
  description,
  request: { params: userParamsSchema },
  responses: { 201: jsonResponse(description, resetUserPasswordForAdminVoSchema) },
  tags: ['admin'],
});

export const resetUserPasswordForAdmin = async (userId: string) =>
  apiClient.post<IResetUserPasswordForAdminVo>(urlBuilder(RESET_USER_PASSWORD_FOR_ADMIN, { userId }));
