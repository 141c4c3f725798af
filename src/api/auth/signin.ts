import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { passwordSchema } from './password';
import { type IUserMeVo, userMeVoSchema } from './user-me';

export const SIGN_IN = '/auth/signin';

export const signinSchema = z.object({
  email: z.email().toLowerCase(),
  password: passwordSchema,
  turnstileToken: z.string().optional().meta({ description: 'The answer of the human-verification challenge' }),
});
export type ISignin = z.infer<typeof signinSchema>;

export const SigninRoute = registerRoute({
  method: 'post',
  path: SIGN_IN,
  description: 'Sign in',
  request: { body: jsonBody(signinSchema) },
  responses: { 201: jsonResponse('Sign in successfully', userMeVoSchema) },
  tags: ['auth'],
});

export const signin = async (body: ISignin) => apiClient.post<IUserMeVo>(SIGN_IN, body);
