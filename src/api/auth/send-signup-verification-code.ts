import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { signinSchema } from './signin';

export const SEND_SIGNUP_VERIFICATION_CODE = '/auth/send-signup-verification-code';

export const sendSignupVerificationCodeRoSchema = signinSchema.omit({ password: true }).extend({ email: z.email() });
export type ISendSignupVerificationCodeRo = z.infer<typeof sendSignupVerificationCodeRoSchema>;

export const sendSignupVerificationCodeVoSchema = z.object({
  token: z.string().meta({ description: 'Goes into the sign-up together with the code' }),
  expiresTime: z.string(),
});
export type ISendSignupVerificationCodeVo = z.infer<typeof sendSignupVerificationCodeVoSchema>;

export const sendSignupVerificationCodeRoute = registerRoute({
  method: 'post',
  path: SEND_SIGNUP_VERIFICATION_CODE,
  description: 'Send a code that verifies the address of a new user',
  request: { body: jsonBody(sendSignupVerificationCodeRoSchema) },
  responses: { 200: jsonResponse('Code sent', sendSignupVerificationCodeVoSchema) },
  tags: ['auth'],
});

export const sendSignupVerificationCode = async (email: string, turnstileToken?: string) =>
  apiClient.post<ISendSignupVerificationCodeVo>(SEND_SIGNUP_VERIFICATION_CODE, { email, turnstileToken });
