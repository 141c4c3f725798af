import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { signinSchema } from './signin';

export const SEND_SIGNIN_VERIFICATION_CODE = '/auth/send-signin-verification-code';

export const sendSigninVerificationCodeRoSchema = signinSchema.omit({ password: true });
export type ISendSigninVerificationCodeRo = z.infer<typeof sendSigninVerificationCodeRoSchema>;

export const sendSigninVerificationCodeVoSchema = z.object({ expiresTime: z.string() });
export type ISendSigninVerificationCodeVo = z.infer<typeof sendSigninVerificationCodeVoSchema>;

export const sendSigninVerificationCodeRoute = registerRoute({
  method: 'post',
  path: SEND_SIGNIN_VERIFICATION_CODE,
  description: 'Send a one-time code to sign in with',
  request: { body: jsonBody(sendSigninVerificationCodeRoSchema) },
  responses: { 200: jsonResponse('Code sent', sendSigninVerificationCodeVoSchema) },
  tags: ['auth'],
});

export const sendSigninVerificationCode = async (email: string, turnstileToken?: string) =>
  apiClient.post<ISendSigninVerificationCodeVo>(SEND_SIGNIN_VERIFICATION_CODE, { email, turnstileToken });
