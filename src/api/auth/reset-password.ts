import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { signupPasswordSchema } from './password';

export const RESET_PASSWORD = '/auth/reset-password';

export const resetPasswordRoSchema = z.object({
  password: signupPasswordSchema,
  code: z.string().meta({ description: 'The code from the reset e-mail' }),
});
export type IResetPasswordRo = z.infer<typeof resetPasswordRoSchema>;

export const resetPasswordRoute = registerRoute({
  method: 'post',
  path: RESET_PASSWORD,
  description: 'Set a new password with the code from a reset e-mail',
  request: { body: jsonBody(resetPasswordRoSchema) },
  responses: { 201: { description: 'Password reset' } },
  tags: ['auth'],
});

export const resetPassword = async (body: IResetPasswordRo) => apiClient.post<void>(RESET_PASSWORD, body);
